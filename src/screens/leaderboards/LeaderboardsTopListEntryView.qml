import QtQuick
import Game.leaderboards
import Game.ui

Item {
    id: view
    required property LeaderboardsTopListEntry screen

    implicitHeight: row.implicitHeight

    GText {
        width: 36
        height: parent.height
        widget: view.screen.rank
        font: Theme.bold
        tone: Theme.info
        horizontalAlignment: Text.AlignRight
        verticalAlignment: Text.AlignVCenter
        Accessible.ignored: true
    }
    GRow {
        id: row
        x: 44
        width: parent.width - x
        widget: view.screen.button
        value: view.screen.value.text
        Accessible.name: Theme.spoken([view.screen.rank.text, text, value])
    }
}

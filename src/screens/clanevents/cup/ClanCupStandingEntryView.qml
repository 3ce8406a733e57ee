import QtQuick
import Game.clanevents
import Game.ui

Item {
    id: view
    required property ClanCupStandingEntry screen

    implicitHeight: row.implicitHeight

    GText {
        width: 44
        height: parent.height
        widget: view.screen.rank
        font: Theme.bold
        tone: Theme.info
        horizontalAlignment: Text.AlignRight
        verticalAlignment: Text.AlignVCenter
        spoken: false
    }
    GRow {
        id: row
        x: 52
        width: parent.width - x
        widget: view.screen.objective
        value: view.screen.score.text
        Accessible.name: Theme.spoken([view.screen.rank.text, text, value])
    }
}

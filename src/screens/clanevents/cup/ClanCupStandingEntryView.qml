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
        textColor: Theme.info
        horizontalAlignment: Text.AlignRight
        verticalAlignment: Text.AlignVCenter
        readAloud: false
    }
    GRow {
        id: row
        x: 52
        width: parent.width - x
        widget: view.screen.objective
        value: view.screen.score.text
        Accessible.name: Theme.accessibleName([view.screen.rank.text, text, value])
    }
}

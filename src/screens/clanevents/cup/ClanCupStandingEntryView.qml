import QtQuick
import Game.clanevents
import Game.ui

Item {
    id: view
    required property ClanCupStandingEntry viewModel

    implicitHeight: row.implicitHeight

    GText {
        width: 44
        height: parent.height
        widget: view.viewModel.rank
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
        showHovered: hovered && view.viewModel.opensClan
        widget: view.viewModel.objective
        value: view.viewModel.score.text
        Accessible.name: Theme.accessibleName([view.viewModel.rank.text, text, value])
    }
}

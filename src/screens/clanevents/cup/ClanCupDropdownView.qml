import QtQuick
import Game.clanevents
import Game.ui

Column {
    id: view
    required property ClanCupDropdown viewModel
    readonly property bool highlighted: viewModel.dropdown.color === "positive"

    spacing: 4

    GText { widget: view.viewModel.typeName; font: view.highlighted ? Theme.noteBold : Theme.note; textColor: view.highlighted ? Theme.text : Theme.muted }
    GDropDown {
        width: view.width
        widget: view.viewModel.dropdown
        Accessible.name: Theme.accessibleName([view.viewModel.typeName.text, text])
    }
    Rectangle {
        width: view.width
        height: 3
        radius: 1
        color: view.highlighted ? Theme.positive : "transparent"
    }
}

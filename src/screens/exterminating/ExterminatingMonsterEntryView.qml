import Game.exterminating
import Game.ui

GRow {
    id: view
    required property ExterminatingMonsterEntry viewModel

    widget: viewModel.button
    note: viewModel.levelRequirement.visible ? viewModel.levelRequirement.text : ""
    value: viewModel.weight.text
    minHeight: 48
    rightPadding: 56

    GButton {
        anchors { right: parent.right; rightMargin: 4; verticalCenter: parent.verticalCenter }
        widget: view.viewModel.loot
        kind: "icon"
        icon.name: "swap-bag"
        text: qsTr("view_loot")
    }
}

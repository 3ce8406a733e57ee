import QtQuick
import Game.quests
import Game.ui

GRow {
    required property SelectedPetDropEntry viewModel

    showHovered: false
    widget: viewModel.item
    value: viewModel.owned.visible ? qsTr("pet_owned") : qsTr("pet_not_owned")
}

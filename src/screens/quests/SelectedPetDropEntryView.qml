import QtQuick
import Game.quests
import Game.ui

GRow {
    required property SelectedPetDropEntry viewModel

    widget: viewModel.item
    value: viewModel.owned.visible ? qsTr("pet_owned") : qsTr("pet_not_owned")
}

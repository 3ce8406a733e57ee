pragma ComponentBehavior: Bound
import QtQuick
import Game.clanevents
import Game.ui

GPopup {
    id: view
    required property ClanCombatLootEventFinishedPopup viewModel

    popup: viewModel
    title: viewModel.title
    frameWidth: 520

    Column {
        id: column

        Repeater { model: view.viewModel.players; RowLayer { width: column.width } }
        GText { width: parent.width; visible: view.viewModel.noRewards.visible; text: view.viewModel.noRewards.text; wrapMode: Text.Wrap }
    }
}

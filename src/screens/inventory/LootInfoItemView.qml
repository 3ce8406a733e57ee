import QtQuick
import Game.inventory
import Game.ui

GRow {
    required property LootInfoItem viewModel

    widget: viewModel.item
    note: viewModel.amount.visible ? viewModel.amount.text : ""
    value: viewModel.chance.text
}

import QtQuick
import Game.market
import Game.ui

GRow {
    required property ShopManagentItemSlotEntry viewModel

    widget: viewModel.item
    note: Theme.plainText(viewModel.amount.text)
    value: Theme.plainText(viewModel.price.text)
}

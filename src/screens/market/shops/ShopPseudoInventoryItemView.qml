import QtQuick
import Game.market
import Game.ui

GSlot {
    id: view
    required property ShopPseudoInventoryItem viewModel

    widget: viewModel.item
    selected: viewModel.item.value === 1
    Accessible.name: Theme.accessibleName([viewModel.name.text, text])

    GHint { text: view.viewModel.name.text }
}

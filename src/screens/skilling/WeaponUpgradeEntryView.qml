import QtQuick
import Game.skilling
import Game.ui

GSlot {
    id: view
    required property WeaponUpgradeEntry viewModel

    widget: viewModel.itemImage
    selected: viewModel.selected

    Accessible.name: Theme.plainText(viewModel.itemName.text)
    GHint { text: Theme.plainText(view.viewModel.itemName.text) }
}

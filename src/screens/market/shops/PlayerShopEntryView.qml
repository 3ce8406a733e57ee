import QtQuick
import Game.market
import Game.ui

GRow {
    required property PlayerShopEntry viewModel

    widget: viewModel.shopOwner
    note: Theme.plainText(viewModel.listingText.text)
}

pragma ComponentBehavior: Bound
import QtQuick
import Game.shop
import Game.ui

GScroll {
    id: view
    required property ShopPage viewModel

    widget: viewModel.scroll

    Column {
        spacing: Theme.gap
        bottomPadding: Theme.gap

        Repeater {
            model: view.viewModel.categories
            RowLayer { width: view.availableWidth }
        }
    }
}

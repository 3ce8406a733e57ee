pragma ComponentBehavior: Bound
import QtQuick
import Game.shop
import Game.ui

GScroll {
    id: view
    required property ShopPage screen

    widget: screen.scroll

    Column {
        spacing: Theme.gap
        bottomPadding: Theme.gap

        Repeater {
            model: view.screen.categories
            RowLayer { width: view.availableWidth }
        }
    }
}

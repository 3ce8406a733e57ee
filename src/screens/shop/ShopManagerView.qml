pragma ComponentBehavior: Bound
import QtQuick
import Game.shop
import Game.ui

GPage {
    id: view
    required property ShopManager viewModel

    page: viewModel

    Repeater {
        model: view.viewModel.pages
        RowLayer { anchors.fill: parent }
    }
}

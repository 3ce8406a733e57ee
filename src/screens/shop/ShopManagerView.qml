pragma ComponentBehavior: Bound
import QtQuick
import Game.shop
import Game.ui

GPage {
    id: view
    required property ShopManager screen

    page: screen

    Repeater {
        model: view.screen.pages
        RowLayer { anchors.fill: parent }
    }
}

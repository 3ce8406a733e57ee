pragma ComponentBehavior: Bound
import QtQuick
import Game.market
import Game.ui

GPopup {
    id: view
    required property ManageShopPopup screen

    popup: screen
    caption: qsTr("own_shop")

    Column {
        id: content

        Repeater {
            model: view.screen.places
            RowLayer { width: content.width }
        }
    }
}

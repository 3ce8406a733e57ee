import QtQuick
import Game.market
import Game.ui

Row {
    id: view
    required property ShopButtons screen

    spacing: Theme.gap

    GButton { widget: view.screen.ownShop; text: qsTr("own_shop") }
    GButton { widget: view.screen.visitShop; text: qsTr("visit_shop") }
    GButton { widget: view.screen.listItem; text: qsTr("list_in_shop") }
}

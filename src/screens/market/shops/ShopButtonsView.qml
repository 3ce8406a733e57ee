import QtQuick
import Game.market
import Game.ui

Row {
    id: view
    required property ShopButtons viewModel

    spacing: Theme.gap

    GButton { widget: view.viewModel.ownShop; text: qsTr("own_shop") }
    GButton { widget: view.viewModel.visitShop; text: qsTr("visit_shop") }
    GButton { widget: view.viewModel.offerItem; text: qsTr("list_in_shop") }
}

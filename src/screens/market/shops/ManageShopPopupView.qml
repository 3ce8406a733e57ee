pragma ComponentBehavior: Bound
import QtQuick
import Game.market
import Game.ui

GPopup {
    id: view
    required property ManageShopPopup viewModel

    popup: viewModel
    caption: qsTr("own_shop")

    Column {
        id: content

        Repeater {
            model: view.viewModel.itemSlots
            RowLayer { width: content.width }
        }
    }
}

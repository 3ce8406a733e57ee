pragma ComponentBehavior: Bound
import QtQuick
import Game.market
import Game.ui

GPopup {
    id: view
    required property ViewPlayerShopPopup viewModel

    popup: viewModel
    title: viewModel.title

    Column {
        id: content

        GText { width: content.width; widget: view.viewModel.empty; text: qsTr("shop_is_empty"); textColor: Theme.secondaryText; wrapMode: Text.Wrap }
        Repeater {
            model: view.viewModel.itemSlots
            RowLayer { width: content.width }
        }
    }
}

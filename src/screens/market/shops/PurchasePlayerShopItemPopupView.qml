import QtQuick
import QtQuick.Layouts
import Game.market
import Game.ui

GPopup {
    id: view
    required property PurchasePlayerShopItemPopup viewModel

    popup: viewModel
    title: viewModel.title
    firstFocus: purchase

    ColumnLayout {
        spacing: Theme.groupGap

        RowLayout {
            spacing: Theme.groupGap

            GSlot { widget: view.viewModel.picture; implicitWidth: 72; implicitHeight: 72; Accessible.name: Theme.plainText(view.viewModel.title.text) }
            ColumnLayout {
                spacing: 4

                GText { widget: view.viewModel.offered; textColor: Theme.secondaryText; Layout.fillWidth: true }
                GText { widget: view.viewModel.price; textColor: Theme.secondaryText; Layout.fillWidth: true }
            }
        }
        GAmountPicker { widget: view.viewModel.amount; Layout.fillWidth: true }
        GText { widget: view.viewModel.cost; font: Theme.largeBold; Layout.fillWidth: true }
        GButton { id: purchase; widget: view.viewModel.purchase; icon.name: "gold"; text: qsTr("buy"); kind: "main"; Layout.fillWidth: true }
    }
}

import QtQuick
import QtQuick.Layouts
import Game.market
import Game.ui

GPopup {
    id: view
    required property PurchasePlayerShopItemPopup screen

    popup: screen
    title: screen.title
    firstFocus: purchase

    ColumnLayout {
        spacing: Theme.groupGap

        RowLayout {
            spacing: Theme.groupGap

            GSlot { widget: view.screen.picture; implicitWidth: 72; implicitHeight: 72; Accessible.name: Theme.plainText(view.screen.title.text) }
            ColumnLayout {
                spacing: 4

                GText { widget: view.screen.offered; textColor: Theme.secondaryText; Layout.fillWidth: true }
                GText { widget: view.screen.price; textColor: Theme.secondaryText; Layout.fillWidth: true }
            }
        }
        GAmountPicker { widget: view.screen.amount; Layout.fillWidth: true }
        GText { widget: view.screen.cost; font: Theme.largeBold; Layout.fillWidth: true }
        GButton { id: purchase; widget: view.screen.purchase; icon.name: "gold"; text: qsTr("buy"); kind: "main"; Layout.fillWidth: true }
    }
}

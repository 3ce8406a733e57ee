pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Layouts
import Game.items
import Game.ui

GPopup {
    id: view
    required property InventoryItemInteractionPopup screen

    popup: screen
    title: screen.nameText
    firstFocus: content // not a button, because the key that opened the popup would also trigger it

    /// A button for the item's main use, in a row of its own.
    component MainAction: GButton {
        kind: "main"
        Layout.columnSpan: 2
        Layout.fillWidth: true
    }
    component TradeAction: GButton {
        Layout.fillWidth: true
        Layout.preferredWidth: 100 // gives both columns the same width
    }

    ColumnLayout {
        id: content
        spacing: Theme.phone ? 12 : Theme.groupGap

        ScreenLayer { id: details; screen: view.screen.info; Layout.fillWidth: true }
        Rectangle { visible: details.shown; color: Theme.line; implicitHeight: 1; Layout.fillWidth: true }
        GAmountPicker { widget: view.screen.amount; Layout.fillWidth: true }
        GridLayout {
            columns: 2
            columnSpacing: 12
            rowSpacing: 10

            MainAction { widget: view.screen.drink; icon.name: "drink"; text: qsTr("drink") }
            MainAction { widget: view.screen.eat; icon.name: "eat" }
            MainAction { widget: view.screen.equip; icon.name: "equip" }
            MainAction { widget: view.screen.open; icon.name: "open"; text: qsTr("open") }
            MainAction { widget: view.screen.activate; icon.name: "activate"; text: qsTr("activate") }
            MainAction { widget: view.screen.breakGemstones; icon.name: "break"; text: qsTr("break_gemstones") }
            MainAction { widget: view.screen.readEnchantments; icon.name: "read"; text: qsTr("read_enchantments") }
            TradeAction { widget: view.screen.sell; icon.name: "gold" }
            TradeAction { widget: view.screen.listForSale; icon.name: "price"; text: qsTr("list_for_sale") }
            TradeAction { widget: view.screen.sendToPlayer; icon.name: "send"; text: qsTr("send_to_player") }
            TradeAction { widget: view.screen.sendToVault; icon.name: "chest"; text: qsTr("send_to_clan_vault") }
            TradeAction { widget: view.screen.removeCosmeticEffect; icon.name: "cross"; text: qsTr("remove_cosmetic_effect") }
            // Fills the second column of the last row if there is no button.
            Item { visible: !view.screen.sendToVault.visible && !view.screen.removeCosmeticEffect.visible; Layout.fillWidth: true; Layout.preferredWidth: 100 }
        }
    }
}

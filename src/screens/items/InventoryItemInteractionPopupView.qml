pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Layouts
import Game.items
import Game.ui

GPopup {
    id: view
    required property InventoryItemInteractionPopup viewModel

    popup: viewModel
    title: viewModel.nameText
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

        ViewLayer { id: details; viewModel: view.viewModel.info; Layout.fillWidth: true }
        Rectangle { visible: details.shown; color: Theme.line; implicitHeight: 1; Layout.fillWidth: true }
        GAmountPicker { widget: view.viewModel.amount; Layout.fillWidth: true }
        GridLayout {
            columns: 2
            columnSpacing: 12
            rowSpacing: 10

            MainAction { widget: view.viewModel.drink; icon.name: "drink"; text: qsTr("drink") }
            MainAction { widget: view.viewModel.eat; icon.name: "eat" }
            MainAction { widget: view.viewModel.equip; icon.name: "equip" }
            MainAction { widget: view.viewModel.open; icon.name: "open"; text: qsTr("open") }
            MainAction { widget: view.viewModel.activate; icon.name: "activate"; text: qsTr("activate") }
            MainAction { widget: view.viewModel.breakGemstones; icon.name: "break"; text: qsTr("break_gemstones") }
            MainAction { widget: view.viewModel.readEnchantments; icon.name: "read"; text: qsTr("read_enchantments") }
            TradeAction { widget: view.viewModel.sell; icon.name: "gold" }
            TradeAction { widget: view.viewModel.listForSale; icon.name: "price"; text: qsTr("list_for_sale") }
            TradeAction { widget: view.viewModel.sendToPlayer; icon.name: "send"; text: qsTr("send_to_player") }
            TradeAction { widget: view.viewModel.sendToVault; icon.name: "chest"; text: qsTr("send_to_clan_vault") }
            TradeAction { widget: view.viewModel.removeCosmeticEffect; icon.name: "cross"; text: qsTr("remove_cosmetic_effect") }
            // Fills the second column of the last row if there is no button.
            Item { visible: !view.viewModel.sendToVault.visible && !view.viewModel.removeCosmeticEffect.visible; Layout.fillWidth: true; Layout.preferredWidth: 100 }
        }
    }
}

import QtQuick
import Game.inventory
import Game.ui

/// Asks the player to choose the item on which another item is used. Covers the header above the inventory's
/// slots.
Rectangle {
    id: view
    required property InventoryItemActivationView viewModel

    visible: viewModel.selectionPanel.visible
    color: Theme.panel

    GText {
        anchors { left: parent.left; right: cancel.left; rightMargin: Theme.gap; verticalCenter: cancel.verticalCenter }
        height: cancel.height
        verticalAlignment: Text.AlignVCenter
        lineHeight: 1
        widget: view.viewModel.instruction
        font: Theme.bold
        shrinkToFit: true
        Accessible.role: Accessible.AlertMessage
    }
    GButton {
        id: cancel
        anchors { right: parent.right; rightMargin: 10 }
        widget: view.viewModel.cancel
        kind: Theme.phone ? "icon" : "plain" // the instruction needs the space
        icon.name: Theme.phone ? "cross" : ""
        text: qsTr("cancel")
    }
    Shortcut {
        sequences: ["Esc", "Back"]
        enabled: view.visible && view.viewModel.popups.top === null // otherwise Esc closes that popup
        autoRepeat: false
        onActivated: view.viewModel.cancel.click()
    }
}

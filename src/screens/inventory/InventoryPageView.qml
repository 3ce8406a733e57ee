import QtQuick
import Game.ui
import Game.inventory

Item {
    id: view
    required property InventoryPage viewModel

    readonly property InventoryItemActivationView activation: viewModel.activation as InventoryItemActivationView
    readonly property int contentTop: Theme.phone ? 6 : header.y + header.height + 6

    GPageHeader {
        id: header
        visible: !Theme.phone
        x: 8
        y: 8
        width: parent.width - 16
        page: view.viewModel
    }

    GHeaderPlace {
        id: headerBounds
        anchors { left: grid.left; right: grid.right; rightMargin: 2 }
        y: 8
    }
    ViewLayer {
        viewModel: view.viewModel.equipmentTabs
        x: sidePanel.x
        y: view.contentTop
        width: sidePanel.width
    }
    Item {
        id: sidePanel

        // Long texts make this side wider. The item grid then has one or two columns less.
        readonly property int defaultWidth: Theme.phone ? 430 : 348
        readonly property int gridColumnWidth: Theme.phone ? 61 : 66
        readonly property int columnsTaken: Math.ceil(Math.max(0, (pets.shown ? pets : equipment).implicitWidth - defaultWidth) / gridColumnWidth)

        x: Theme.phone ? 16 : 22
        y: view.contentTop + 44
        width: defaultWidth + gridColumnWidth * Math.min(2, columnsTaken, Math.max(0, Math.floor((parent.width - defaultWidth - 280) / gridColumnWidth)))
        height: parent.height - y - 12

        ViewLayer { id: equipment; anchors.fill: parent; viewModel: view.viewModel.equipment }
        ViewLayer { id: pets; anchors.fill: parent; viewModel: view.viewModel.pets }
    }
    GLine {
        id: line
        anchors { left: sidePanel.right; leftMargin: Theme.groupGap; top: parent.top; topMargin: view.contentTop + Theme.gap; bottom: grid.bottom }
        width: 1
        color: Theme.disabledLine
    }
    // The gold is hidden if the grid is narrow, because the header above the grid then shows it.
    ViewLayer {
        viewModel: view.viewModel.gold
        visible: shown && (!headerBounds.visible || headerBounds.isWide)
        anchors { left: grid.left; top: grid.top; topMargin: 9 }
    }
    GFocusKeeper {
        id: grid
        viewModel: view.viewModel.grid
        // Keeps the keyboard focus in the grid while everything else is darkened.
        trapsFocus: view.activation.highlight.highlighted && !view.activation.popups.modal
        anchors { left: line.right; leftMargin: Theme.groupGap; right: parent.right; rightMargin: 8 }
        y: headerBounds.visible ? headerBounds.y + headerBounds.height : view.contentTop
        height: parent.height - y - 12

        // Takes the focus one event loop cycle later, because the last popup restores the previous focus when
        // it closes.
        Timer { running: grid.trapsFocus; interval: 0; onTriggered: grid.takeFocus(Qt.PopupFocusReason) }
    }
    ViewLayer {
        viewModel: view.activation
        anchors { left: grid.left; right: grid.right; top: grid.top }
        height: 44
    }
    GHighlight { widget: view.activation.highlight; target: grid }
}

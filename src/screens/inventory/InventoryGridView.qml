pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Templates as T
import Game.ui
import Game.inventory

/// The player's inventory. Pages can place a heading at the upper left, beside the buttons.
Item {
    id: view
    required property InventoryGrid viewModel

    readonly property int slotSize: Theme.phone ? 55 : 60
    readonly property int spacing: Theme.phone ? 5 : 6
    readonly property int scrollBarWidth: 10
    readonly property InventorySearch search: viewModel.search as InventorySearch
    readonly property int columns: Math.max(1, Math.floor((width - scrollBarWidth + spacing) / (slotSize + spacing)))

    /// Scrolls the slots while an item is dragged over this area.
    component ScrollZone: DropArea {
        id: zone
        required property int direction
        width: parent.width
        height: 44

        Timer {
            running: zone.containsDrag
            repeat: true
            interval: 16
            onTriggered: view.scrollBy(zone.direction * 8)
        }
    }

    function scrollBy(distance: real) {
        const end = grid.originY + Math.max(0, grid.contentHeight - grid.height)
        grid.contentY = Math.max(grid.originY, Math.min(end, grid.contentY + distance))
    }

    GText {
        anchors { right: searchButton.visible ? searchButton.left : sort.left; rightMargin: 4; verticalCenter: sort.verticalCenter }
        width: Math.min(implicitWidth, Theme.phone ? 180 : view.width / 2 - sort.width)
        widget: view.viewModel.usedSlots
        text: Theme.plainText(view.viewModel.usedSlots.text).replace("/", " / ")
        textColor: Theme.muted
    }
    // On phones, this button opens and closes the search field.
    GButton {
        id: searchButton
        anchors { right: sort.left; top: sort.top }
        visible: Theme.phone && view.search.active
        widget: view.search.toggleSearch
        kind: "icon"
        icon.name: "search"
        text: qsTr("search_items")
    }
    GButton {
        id: sort
        x: grid.cellWidth * (view.columns - 1) + view.slotSize - width + 6
        widget: view.viewModel.sort
        kind: "icon"
        icon.name: "sort"
        text: qsTr("sort_items")
    }

    ViewLayer {
        id: searchPanel
        visible: shown && (!Theme.phone || view.search.panel.visible)
        viewModel: view.search
        y: sort.height
        width: sort.x + sort.width - 6
    }

    ScrollZone { direction: -1; anchors.bottom: clipArea.top }
    ScrollZone { direction: 1; anchors.top: clipArea.bottom }

    // The clipped area is 4 pixels larger than the grid, so that the slots' glow and focus ring stay visible.
    Item {
        id: clipArea
        anchors { fill: parent; topMargin: sort.height + (searchPanel.visible ? searchPanel.height + 4 : 0); leftMargin: -4 }
        clip: true

        GridView {
            id: grid
            anchors { fill: parent; leftMargin: 4; topMargin: 4 }
            model: view.viewModel.showsFilteredItems ? view.viewModel.results : view.viewModel.tiles
            cellWidth: Math.floor(Math.min(width, width - view.scrollBarWidth + view.spacing) / view.columns)
            cellHeight: view.slotSize + view.spacing
            cacheBuffer: 0
            displayMarginBeginning: 4
            boundsBehavior: Flickable.StopAtBounds
            highlightMoveDuration: 0
            T.ScrollBar.vertical: GScrollBar {}

            GWheel { list: grid }
            GText {
                visible: view.viewModel.nothingFound.visible
                y: Theme.gap
                width: parent.width - view.scrollBarWidth
                text: qsTr("no_items_found")
                color: Theme.muted
                wrapMode: Text.Wrap
            }

            Accessible.role: Accessible.List
            Accessible.name: qsTr("inventory")

            delegate: ItemSlotTileView {
                required property ItemSlotTile row
                required property int index
                viewModel: row
                width: view.slotSize
                height: view.slotSize
                // The Tab key only reaches the current slot.
                focusPolicy: GridView.isCurrentItem || activeFocus ? Qt.TabFocus : Qt.NoFocus
                // Makes a dragged slot the current one, because only the current delegate is kept when it is
                // scrolled out of view.
                onDraggedChanged: if (dragged) grid.currentIndex = index
            }
        }
    }
}

import QtQuick
import Game.ui
import Game.inventory

GSlot {
    id: view
    required property ItemSlotTile viewModel

    /// The item's name. The second click of a double click is ignored if the name has changed, because the
    /// click would hit another item.
    readonly property string shownContent: viewModel.name.text
    /// True while the tile's item is dragged with the pointer.
    readonly property bool dragged: drag.active && viewModel.highlighted

    widget: viewModel.square
    // Checks the placeholder instead of the icon, because the icon is empty for a moment when the item changes.
    empty: viewModel.placeholder.visible
    locked: viewModel.locked
    iconMirrored: viewModel.iconMirrored
    selected: viewModel.highlighted || (dropArea.containsDrag && !locked)
    showFocus: activeFocus // the tile gets focus only from the keyboard
    opacity: dragged ? 0.5 : 1

    Keys.onSpacePressed: viewModel.pickUpOrPutDown()
    Keys.onEscapePressed: viewModel.cancelMove()
    Keys.onMenuPressed: widget.rightClick()

    Accessible.name: Theme.accessibleName([viewModel.name.text, text])
    Accessible.description: viewModel.movable ? qsTr("carry_item_by_keyboard") : ""

    // Closes the tooltip when the tile is scrolled out of view, as if the pointer had left the tile.
    Component.onDestruction: if (hint.shown) viewModel?.inspect(false, false)

    function beginDrag() {
        viewModel.pickUp()
        draggedIcon.setSource("CarriedItem.qml", { owner: view, slot: view, dragHandler: drag, visible: Qt.binding(() => view.viewModel.highlighted) })
    }
    function endDrag(released: bool) {
        const picture = draggedIcon.item as CarriedItem
        if (released)
            picture?.drop()
        draggedIcon.setSource("")
        viewModel.cancelMove()
    }

    GIcon {
        anchors.centerIn: parent
        widget: view.viewModel.placeholder
        size: Math.round(view.width * 0.56)
        mirror: view.iconMirrored
        color: Theme.line
    }
    GHint {
        id: hint
        // Empty inventory slots have no tooltip.
        text: drag.active || (view.empty && !view.locked && view.viewModel.placeholder.icon === "") ? ""
            : view.locked ? view.viewModel.name.text + "\n" + qsTr("locked_buy_from_local_market") : view.viewModel.name.text
        forceVisible: view.activeFocus
        drawsTooltip: !view.viewModel.hasDetails
        onShownChanged: view.viewModel.inspect(shown, touched)
    }

    DropArea {
        id: dropArea
        anchors { fill: parent; margins: -3 } // covers the gaps between the slots
        onDropped: view.viewModel.putDown()
    }
    PointHandler {
        id: touch
        property real pressProgress: 0 ///< reaches 1 after a touch that is long enough to start a drag
        // Phones treat a mouse like a finger.
        acceptedDevices: Theme.phone ? PointerDevice.AllDevices : PointerDevice.TouchScreen
        onActiveChanged: pressProgress = 0
        // A swipe is not a long touch, however slow it is.
        onPointChanged: if (Math.abs(point.scenePosition.y - point.scenePressPosition.y) > dragThreshold) longTouch.stop()
    }
    NumberAnimation { id: longTouch; target: touch; property: "pressProgress"; from: 0; to: 1; duration: Theme.tooltipDelay; running: touch.active }
    DragHandler {
        id: drag
        // An item cannot be dragged while a popup covers its tile.
        enabled: view.viewModel.movable && view.viewModel.popups.modal === view.viewModel.parentPopup
        target: null
        dragThreshold: 6 // smaller than the threshold at which a surrounding list begins to scroll
        grabPermissions: PointerHandler.CanTakeOverFromAnything
        // A vertical swipe scrolls the list, unless a long touch precedes it.
        yAxis.enabled: !touch.active || touch.pressProgress === 1 || active

        onGrabChanged: (transition, point) => {
            if (transition === PointerDevice.GrabExclusive) {
                // A drag that began elsewhere moves none of the items that it crosses.
                if (view.contains(view.mapFromItem(null, point.scenePressPosition)))
                    view.beginDrag()
            } else if (transition === PointerDevice.UngrabExclusive || transition === PointerDevice.CancelGrabExclusive)
                view.endDrag(transition === PointerDevice.UngrabExclusive)
        }
    }
    Loader { id: draggedIcon }
}

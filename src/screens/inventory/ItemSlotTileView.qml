import QtQuick
import Game.ui
import Game.inventory

GSlot {
    id: view
    required property ItemSlotTile screen

    /// What a press is meant for: the next item in this place is another thing.
    readonly property string subject: screen.name.text
    /// Its item hangs on the pointer.
    readonly property bool dragged: drag.active && screen.lit

    widget: screen.square
    empty: screen.placeholder.visible // the icon is also blank between two items, which would repaint the board
    locked: screen.locked
    flipped: screen.flipped
    selected: screen.lit || (landing.containsDrag && !locked)
    showFocus: activeFocus // only keys bring the focus here
    opacity: dragged ? 0.5 : 1

    Keys.onSpacePressed: screen.pickUpOrPutDown()
    Keys.onEscapePressed: screen.letGo()
    Keys.onMenuPressed: widget.rightClick()

    Accessible.name: Theme.spoken([screen.name.text, text])
    Accessible.description: screen.movable ? qsTr("carry_item_by_keyboard") : ""

    // Scrolled away under the pointer.
    Component.onDestruction: if (hint.shown) screen?.look(false, false)

    function beginDrag() {
        screen.pickUp()
        carried.setSource("CarriedItem.qml", { owner: view, slot: view, handler: drag, visible: Qt.binding(() => view.screen.lit) })
    }
    function endDrag(released: bool) {
        const picture = carried.item as CarriedItem
        if (released)
            picture?.drop()
        carried.setSource("")
        screen.letGo()
    }

    GIcon {
        anchors.centerIn: parent
        widget: view.screen.placeholder
        size: Math.round(view.width * 0.56)
        mirror: view.flipped
        color: Theme.line
    }
    GHint {
        id: hint
        // An empty slot of the inventory speaks for itself.
        text: drag.active || (view.empty && !view.locked && view.screen.placeholder.icon === "") ? ""
            : view.locked ? view.screen.name.text + "\n" + qsTr("locked_buy_from_local_market") : view.screen.name.text
        asked: view.activeFocus
        drawn: !view.screen.tellsMore
        onShownChanged: view.screen.look(shown, touched)
    }

    DropArea {
        id: landing
        anchors { fill: parent; margins: -3 } // nothing falls between two slots
        onDropped: view.screen.putDown()
    }
    PointHandler {
        id: finger
        property real held: 0 ///< 1 when it has rested long enough to lift the item
        acceptedDevices: Theme.phone ? PointerDevice.AllDevices : PointerDevice.TouchScreen // a mouse may play the finger
        onActiveChanged: held = 0
    }
    NumberAnimation { target: finger; property: "held"; from: 0; to: 1; duration: Theme.tooltipDelay; running: finger.active }
    DragHandler {
        id: drag
        enabled: view.screen.movable && view.screen.popups.modal === view.screen.home // no popup above keeps a drag off
        target: null
        dragThreshold: 6 // before a list around it begins to scroll
        grabPermissions: PointerHandler.CanTakeOverFromAnything
        yAxis.enabled: !finger.active || finger.held === 1 || active // a finger that goes up or down at once scrolls

        onGrabChanged: transition => {
            if (transition === PointerDevice.GrabExclusive)
                view.beginDrag()
            else if (transition === PointerDevice.UngrabExclusive || transition === PointerDevice.CancelGrabExclusive)
                view.endDrag(transition === PointerDevice.UngrabExclusive)
        }
    }
    Loader { id: carried }
}

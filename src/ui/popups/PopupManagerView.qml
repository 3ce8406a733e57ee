pragma ComponentBehavior: Bound

import QtQuick
import QtQuick.Templates as T
import Game.ui

/// Draws all popups in their order. Each popup's view fills the window and positions itself in it. Also moves the
/// keyboard focus into an opened popup, and back when it closes.
Item {
    id: view
    required property PopupManager screen

    readonly property BaseHardPopup modal: screen.modal
    readonly property Item holder: Window.activeFocusItem
    property Item typedIn: null ///< the focused item, if it is a text field
    property bool holderIsNew: false ///< the focus has just changed, so the player has not typed there yet
    property bool waiting: false ///< the modal popup opened unexpectedly, so a text field keeps the focus
    property Item opener: null ///< had the focus before the first popup opened
    property int focusReason: Qt.PopupFocusReason
    property var kept: [] ///< the layers of closed popups that still have their views, the latest last

    onModalChanged: passKeyboard()
    Connections {
        target: view.modal
        function onReplaced() { view.passKeyboard() }
    }
    onHolderChanged: {
        const before = typedIn
        typedIn = holder instanceof TextInput || holder instanceof TextEdit ? holder : null
        holderIsNew = true
        Qt.callLater(settle)
        const taken = before?.visible && modal && holder && isIn(before, view) && !isIn(holder, view)
        if (taken && !waiting)
            opener = holder // gets the focus when the popup closes
        if (taken || waiting)
            Qt.callLater(focusModal)
    }
    Component.onCompleted: passKeyboard()

    function passKeyboard() {
        waiting = false
        if (holder)
            focusReason = (holder as GPressable)?.visualFocus ? Qt.TabFocusReason : Qt.PopupFocusReason
        if (modal) {
            opener = opener ?? holder
            if (holderIsNew && holder && !isIn(holder, view)) {
                opener = holder // the previous one may have been destroyed with its scene
                typedIn = null
            }
            // Deferred, because the popup's view may not exist yet.
            Qt.callLater(focusModal)
        } else {
            Qt.callLater(giveKeyboardBack)
        }
    }
    /// Keeps the views of the last ten closed popups and destroys older ones. All views together would take half of the
    /// game's memory.
    function keep(layer: GFocusKeeper) {
        const others = kept.filter(other => other !== layer)
        if (!layer.screen.active)
            others.push(layer)
        while (others.length > 10)
            others.shift().letGo()
        kept = others
    }
    function settle() {
        holderIsNew = false
    }
    function focusModal() {
        waiting = typedIn !== null && typedIn.visible && modal !== null && !modal.takesKeys
        if (waiting)
            return
        for (let i = 0; i < layers.count; ++i) {
            const layer = layers.itemAt(i) as GFocusKeeper
            if (layer.keeping)
                layer.take(focusReason)
        }
    }
    function isIn(item: Item, place: Item): bool {
        while (item && item !== place)
            item = item.parent
        return item !== null
    }
    function giveKeyboardBack() {
        const stranded = Window.activeFocusItem && !Window.activeFocusItem.visible
        if (modal || !(opener || stranded))
            return
        // Something else took the focus, such as a fight that was started from a popup.
        const taken = holder?.visible && !isIn(holder, view) && !isIn(view, holder)
        let next = taken ? holder : opener
        while (next && !next.visible) // the parent scope knows the item that replaced a hidden one
            next = next.parent
        next = next ?? view
        opener = null
        next.forceActiveFocus(focusReason === Qt.TabFocusReason ? focusReason : Qt.ActiveWindowFocusReason)
    }

    ScreenLayer {
        anchors { fill: parent; bottomMargin: Theme.gap - Theme.messages } // also covers the message bar
        screen: view.screen.background
        opacity: view.screen.dimmed ? 1 : 0
        Behavior on opacity { NumberAnimation { duration: Theme.quick } }
    }
    Repeater {
        id: layers
        model: view.screen.popups

        GFocusKeeper {
            id: layer
            required property BaseHardPopup modelData
            readonly property bool open: modelData.active

            anchors.fill: parent
            z: modelData.order + (modelData.takesInput ? 0 : 1e6) // popups without input are above all others
            screen: modelData
            keeping: view.modal === modelData
            onOpenChanged: view.keep(layer)
        }
    }

    InputFilter {
        layer: view
        popups: view.screen
        // A player who uses the mouse does not need the focus ring, so the next popup opens without one.
        onPressed: {
            const held = view.holder as T.Control
            if (held)
                held.focusReason = Qt.MouseFocusReason
        }
    }
    Shortcut {
        sequences: ["Esc", "Back"]
        enabled: view.screen.top !== null
        autoRepeat: false
        onActivated: view.screen.pressEscape()
    }
}

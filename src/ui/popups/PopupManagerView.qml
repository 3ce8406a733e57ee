pragma ComponentBehavior: Bound

import QtQuick
import QtQuick.Templates as T
import Game.ui

/// The stack of popups. Each one's view gets the whole window and places itself in it.
Item {
    id: view
    required property PopupManager screen

    readonly property BaseHardPopup modal: screen.modal
    readonly property Item holder: Window.activeFocusItem
    property Item typedIn: null ///< the holder, while it is a field
    property bool holderIsNew: false ///< since this very moment, as in a new scene: nobody has typed there yet
    property bool waiting: false ///< the modal popup came by itself, and leaves the keyboard to whoever types
    property Item opener: null ///< had the keyboard before the first popup took it
    property int focusReason: Qt.PopupFocusReason
    property var kept: [] ///< closed popups that still have their views, the latest last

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
            opener = holder // such as a fight that has begun: its turn comes when the popup closes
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
                opener = holder // the one before may have gone with its scene
                typedIn = null
            }
            // Later, since the popup's view may still have to be made.
            Qt.callLater(focusModal)
        } else {
            Qt.callLater(giveKeyboardBack)
        }
    }
    /// The views of all popups would take half of the game's memory.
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
        const taken = holder?.visible && !isIn(holder, view) && !isIn(view, holder) // by a fight that a popup has led to
        let next = taken ? holder : opener
        while (next && !next.visible) // what has taken its place is found through the scope around both
            next = next.parent
        next = next ?? view
        opener = null
        next.forceActiveFocus(focusReason === Qt.TabFocusReason ? focusReason : Qt.ActiveWindowFocusReason)
    }

    ScreenLayer {
        anchors { fill: parent; bottomMargin: Theme.gap - Theme.messages } // the line of messages, too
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
            z: modelData.order + (modelData.takesInput ? 0 : 1e6) // what is only looked at is never in the dark behind another
            screen: modelData
            keeping: view.modal === modelData
            onOpenChanged: view.keep(layer)
        }
    }

    InputFilter {
        layer: view
        popups: view.screen
        // Whoever takes the mouse no longer looks for the ring, and what opens next shows none.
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

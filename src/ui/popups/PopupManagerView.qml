pragma ComponentBehavior: Bound

import QtQuick
import QtQuick.Templates as T
import Game.ui

/// Draws all popups in their order. Each popup's view fills the window and positions itself in it. Also moves the
/// keyboard focus into an opened popup, and back when it closes.
Item {
    id: view
    required property PopupManager viewModel

    readonly property BaseHardPopup modal: viewModel.modal
    readonly property Item focusedItem: Window.activeFocusItem
    property Item focusedTextField: null ///< the focused item, if it is a text field
    property bool focusIsNew: false ///< the focus has just changed, so the player has not typed there yet
    property bool textFieldKeepsFocus: false ///< the modal popup opened unexpectedly, so a text field keeps the focus
    property Item itemToRefocus: null ///< had the focus before the first popup opened
    property int focusReason: Qt.PopupFocusReason
    property var closedLayers: [] ///< the layers of closed popups that still have their views, the latest last

    onModalChanged: moveFocus()
    Connections {
        target: view.modal
        function onReplaced() { view.moveFocus() }
    }
    onFocusedItemChanged: {
        const previousTextField = focusedTextField
        focusedTextField = focusedItem instanceof TextInput || focusedItem instanceof TextEdit ? focusedItem : null
        focusIsNew = true
        Qt.callLater(markFocusAsOld)
        const focusWasTaken = previousTextField?.visible && modal && focusedItem && isInside(previousTextField, view) && !isInside(focusedItem, view)
        if (focusWasTaken && !textFieldKeepsFocus)
            itemToRefocus = focusedItem // gets the focus when the popup closes
        if (focusWasTaken || textFieldKeepsFocus)
            Qt.callLater(focusModal)
    }
    Component.onCompleted: moveFocus()

    function moveFocus() {
        textFieldKeepsFocus = false
        if (focusedItem)
            focusReason = (focusedItem as GPressable)?.visualFocus ? Qt.TabFocusReason : Qt.PopupFocusReason
        if (modal) {
            itemToRefocus = itemToRefocus ?? focusedItem
            if (focusIsNew && focusedItem && !isInside(focusedItem, view)) {
                itemToRefocus = focusedItem // the previous one may have been destroyed with its scene
                focusedTextField = null
            }
            // Focuses the popup later, because its view may not exist yet.
            Qt.callLater(focusModal)
        } else {
            Qt.callLater(returnFocus)
        }
    }
    /// Keeps the views of the last ten closed popups and destroys older ones. All views together would take half of the
    /// game's memory.
    function keepView(layer: GFocusKeeper) {
        const layersWithView = closedLayers.filter(other => other !== layer)
        if (!layer.viewModel.active)
            layersWithView.push(layer)
        while (layersWithView.length > 10)
            layersWithView.shift().destroyView()
        closedLayers = layersWithView
    }
    function markFocusAsOld() {
        focusIsNew = false
    }
    function focusModal() {
        textFieldKeepsFocus = focusedTextField !== null && focusedTextField.visible && modal !== null && !modal.takesKeys
        if (textFieldKeepsFocus)
            return
        for (let i = 0; i < layers.count; ++i) {
            const layer = layers.itemAt(i) as GFocusKeeper
            if (layer.trapsFocus)
                layer.takeFocus(focusReason)
        }
    }
    function isInside(item: Item, ancestor: Item): bool {
        while (item && item !== ancestor)
            item = item.parent
        return item !== null
    }
    function returnFocus() {
        const focusIsHidden = Window.activeFocusItem && !Window.activeFocusItem.visible
        if (modal || !(itemToRefocus || focusIsHidden))
            return
        // Whether something else took the focus, such as a fight that was started from a popup.
        const focusWasTaken = focusedItem?.visible && !isInside(focusedItem, view) && !isInside(view, focusedItem)
        let newFocus = focusWasTaken ? focusedItem : itemToRefocus
        while (newFocus && !newFocus.visible) // a hidden item's parent passes the focus to a visible item
            newFocus = newFocus.parent
        newFocus = newFocus ?? view
        itemToRefocus = null
        newFocus.forceActiveFocus(focusReason === Qt.TabFocusReason ? focusReason : Qt.ActiveWindowFocusReason)
    }

    ViewLayer {
        anchors { fill: parent; bottomMargin: Theme.gap - Theme.messageBarHeight } // also covers the message bar
        viewModel: view.viewModel.background
        opacity: view.viewModel.dimmed ? 1 : 0
        Behavior on opacity { NumberAnimation { duration: Theme.quickDuration } }
    }
    Repeater {
        id: layers
        model: view.viewModel.popups

        GFocusKeeper {
            id: layer
            required property BaseHardPopup modelData
            readonly property bool open: modelData.active

            anchors.fill: parent
            z: modelData.stackingOrder + (modelData.takesInput ? 0 : 1e6) // popups without input are above all others
            viewModel: modelData
            trapsFocus: view.modal === modelData
            onOpenChanged: view.keepView(layer)
        }
    }

    InputFilter {
        layer: view
        popups: view.viewModel
        // Remembers that the player uses the mouse, so that the next popup opens without a focus ring.
        onPressed: {
            const focusedControl = view.focusedItem as T.Control
            if (focusedControl)
                focusedControl.focusReason = Qt.MouseFocusReason
        }
    }
    Shortcut {
        sequences: ["Esc", "Back"]
        enabled: view.viewModel.top !== null
        autoRepeat: false
        onActivated: view.viewModel.pressEscape()
    }
}

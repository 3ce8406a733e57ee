import QtQuick
import Game.ui

/// Draws a screen, and while it is `keeping`, lets the Tab key go round inside it.
Item {
    id: keeper

    required property Screen screen
    property bool keeping: false

    visible: screen.active
    z: screen.order

    // These come only while none of its controls has the keyboard.
    Keys.onTabPressed: enter(true)
    Keys.onBacktabPressed: enter(false)

    /// Gives the keyboard to the control that had it last, or that asks for it with `focus`.
    function take(reason: int) {
        layer.forceActiveFocus(reason)
    }
    /// The view is made anew when the screen is shown again.
    function letGo() {
        layer.setSource("")
    }
    function enter(forward: bool) {
        const control = (forward ? before : after).nextItemInFocusChain(forward)
        const next = control === before || control === after ? layer : control
        next.forceActiveFocus(forward ? Qt.TabFocusReason : Qt.BacktabFocusReason)
    }

    Item {
        id: before
        activeFocusOnTab: keeper.keeping || activeFocus
        onActiveFocusChanged: if (activeFocus) keeper.enter(false)
    }
    ScreenLayer {
        id: layer
        anchors.fill: parent
        screen: keeper.screen
    }
    Item {
        id: after
        activeFocusOnTab: keeper.keeping || activeFocus
        onActiveFocusChanged: if (activeFocus) keeper.enter(true)
    }
}

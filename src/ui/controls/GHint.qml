import QtQuick
import Game.ui

/// Declare this in a control to show a tooltip while the pointer rests on the control, or after a long press.
Item {
    id: hint

    property string text
    property Item target: parent
    property bool forceVisible: false ///< shows the tooltip for another reason, such as the keyboard focus
    property bool drawsTooltip: true ///< if false, the control shows something else instead while `shown` is true
    property bool shown: false

    readonly property alias touched: touchHandler.pressed ///< whether a finger is on the control
    readonly property bool isDrawn: shown && drawsTooltip
    // Qt reports a finger as hovering, too, but a tap or a swipe must not open the tooltip.
    readonly property bool isRequested: ((hoverHandler.hovered && !Theme.usesTouch) || touchHandler.longPressed || forceVisible) && text !== "" && visible

    onIsRequestedChanged: {
        if (isRequested) {
            // Shows the tooltip without a delay if another tooltip was visible a moment ago.
            const immediately = touchHandler.longPressed || Date.now() - Theme.lastTooltipTime < 500
            delayTimer.interval = immediately ? 0 : Theme.tooltipDelay
            delayTimer.start()
            return
        }
        delayTimer.stop()
        if (shown)
            Theme.lastTooltipTime = Date.now()
        shown = false
    }
    onIsDrawnChanged: layer.setSource(isDrawn ? "GHintLayer.qml" : "", { owner: target, text: Qt.binding(() => hint.text) })

    Timer { id: delayTimer; onTriggered: hint.shown = true }
    Loader { id: layer }
    HoverHandler { id: hoverHandler; parent: hint.target }
    TapHandler {
        id: touchHandler
        property bool longPressed: false
        parent: hint.target
        acceptedDevices: PointerDevice.TouchScreen
        // In Qt 6.4, a handler that accepts a mouse button can miss the end of a touch, and then ignores all later
        // touches. This happened after double taps, because the game drops the beginning of the second tap.
        acceptedButtons: Qt.NoButton
        longPressThreshold: 0.5
        onLongPressed: longPressed = true
        onPressedChanged: if (!pressed) longPressed = false
    }
}

import QtQuick
import Game.ui

/// Declare this in a control to show a tooltip while the pointer rests on the control, or after a long press.
Item {
    id: hint

    property string text
    property Item target: parent
    property bool asked: false ///< shows the tooltip for another reason, such as the keyboard focus
    property bool drawn: true ///< if false, the control shows something else instead while `shown` is true
    property bool shown: false

    readonly property alias touched: finger.pressed ///< whether a finger is on the control
    readonly property bool inSight: shown && drawn
    readonly property bool wanted: (pointer.hovered || finger.longPressed || asked) && text !== "" && visible

    onWantedChanged: {
        if (wanted) {
            // No delay shortly after another tooltip.
            const soon = finger.longPressed || Date.now() - Theme.lastHint < 500
            wait.interval = soon ? 0 : Theme.tooltipDelay
            wait.start()
            return
        }
        wait.stop()
        if (shown)
            Theme.lastHint = Date.now()
        shown = false
    }
    onInSightChanged: layer.setSource(inSight ? "GHintLayer.qml" : "", { owner: target, text: Qt.binding(() => hint.text) })

    Timer { id: wait; onTriggered: hint.shown = true }
    Loader { id: layer }
    HoverHandler { id: pointer; parent: hint.target }
    TapHandler {
        id: finger
        property bool longPressed: false
        parent: hint.target
        acceptedDevices: PointerDevice.TouchScreen
        longPressThreshold: 0.5
        onLongPressed: longPressed = true
        onPressedChanged: if (!pressed) longPressed = false
    }
}

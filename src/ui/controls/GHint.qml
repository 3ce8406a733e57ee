import QtQuick
import Game.ui

/// Put into a control, it shows a tooltip while the pointer rests there, or after a long press.
Item {
    id: hint

    property string text
    property Item target: parent
    property bool asked: false ///< for a reason of the control's own, such as the keyboard's focus
    property bool drawn: true ///< false: the control shows something else while the hint is `shown`
    property bool shown: false

    readonly property alias touched: finger.pressed ///< a finger rests there now
    readonly property bool inSight: shown && drawn
    readonly property bool wanted: (pointer.hovered || finger.longPressed || asked) && text !== "" && visible

    onWantedChanged: {
        if (wanted) {
            const soon = finger.longPressed || Date.now() - Theme.lastHint < 500 // at once for the next one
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

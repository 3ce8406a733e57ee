import QtQuick

/// Declare this in an item to make the item grow for a moment every few seconds, so that the player notices it. Pauses
/// while something else scales the item.
Item {
    id: pulse

    property Item target: parent
    property real amount: 1.1
    property real pulseDuration: 0.2
    property real timeBetweenPulses: 2

    onVisibleChanged: {
        if (visible) {
            pulseAnimation.restart()
        } else {
            pulseAnimation.stop()
            target.scale = 1
        }
    }
    Component.onCompleted: if (visible) pulseAnimation.start()

    SequentialAnimation {
        id: pulseAnimation
        NumberAnimation { target: pulse.target; property: "scale"; to: pulse.amount; duration: pulse.pulseDuration * 1000 }
        NumberAnimation { target: pulse.target; property: "scale"; to: 1; duration: pulse.pulseDuration * 1000 }
    }
    Timer {
        interval: pulse.timeBetweenPulses * 1000
        running: pulse.visible && !pulseAnimation.running && pulse.target.scale === 1
        onTriggered: pulseAnimation.start()
    }
}

import QtQuick

/// Declare this in a button to enlarge the button while the pointer is on it.
Item {
    id: scaler

    property Item target: parent
    property real amount: 1.25
    property bool canScale: true
    property bool resetsScaleWhenShown: true

    readonly property bool hovered: hoverHandler.hovered && target.enabled

    onHoveredChanged: {
        scaleAnimation.to = hovered && canScale ? amount : 1
        scaleAnimation.restart()
    }
    onVisibleChanged: {
        if (visible && resetsScaleWhenShown) {
            scaleAnimation.stop()
            target.scale = 1
        }
    }

    HoverHandler { id: hoverHandler; parent: scaler.target }
    NumberAnimation { id: scaleAnimation; target: scaler.target; property: "scale"; duration: 150 }
}

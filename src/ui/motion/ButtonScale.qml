import QtQuick

/// Declare this in a button to enlarge the button while the pointer is on it.
Item {
    id: scaler

    property Item target: parent
    property real amount: 1.25
    property bool canScale: true
    property bool scaleOnEnable: true ///< resets the size when the button is shown again

    readonly property bool hovered: pointer.hovered && target.enabled

    onHoveredChanged: {
        move.to = hovered && canScale ? amount : 1
        move.restart()
    }
    onVisibleChanged: {
        if (visible && scaleOnEnable) {
            move.stop()
            target.scale = 1
        }
    }

    HoverHandler { id: pointer; parent: scaler.target }
    NumberAnimation { id: move; target: scaler.target; property: "scale"; duration: 150 }
}

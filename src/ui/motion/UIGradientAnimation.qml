import QtQuick

/// Declare this in an icon or rectangle to make its colour alternate between two colours.
Item {
    id: swing

    property Item target: parent
    property real animationDuration: 1
    property color startColor: "white"
    property color endColor: "lime"

    SequentialAnimation {
        running: swing.visible
        loops: Animation.Infinite
        ColorAnimation { target: swing.target; property: "color"; from: swing.startColor; to: swing.endColor; duration: swing.animationDuration * 1000 }
        ColorAnimation { target: swing.target; property: "color"; to: swing.startColor; duration: swing.animationDuration * 1000 }
    }
}

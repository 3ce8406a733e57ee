import QtQuick

/// Put into an icon or a rectangle, it swings its colour between two.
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

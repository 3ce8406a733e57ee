pragma ComponentBehavior: Bound

import QtQuick
import Game.ui

/// A loading animation: a ring that fills in 1.5 seconds and empties again.
Item {
    id: ring

    property int size: 48
    property color color: Theme.accent
    property real filledShare

    readonly property real loopTime: 1.5

    implicitWidth: size
    implicitHeight: size

    Accessible.role: Accessible.Animation

    SequentialAnimation on filledShare {
        running: ring.visible
        loops: Animation.Infinite
        NumberAnimation { from: 0; to: 1; duration: ring.loopTime * 1000 }
        NumberAnimation { from: 1; to: 0; duration: ring.loopTime * 1000 }
    }

    // Fills the right half of the ring, and then the left half. A half ring rotates into an item that clips it.
    Repeater {
        model: 2

        Item {
            id: half
            required property int index
            x: index === 0 ? ring.size / 2 : 0
            width: ring.size / 2
            height: ring.size
            clip: true

            GIcon {
                x: -half.x
                name: "half-ring"
                size: ring.size
                color: ring.color
                rotation: half.index === 0 ? 180 * Math.min(0, ring.filledShare * 2 - 1) : 180 * Math.max(0, ring.filledShare * 2 - 1)
            }
        }
    }
}

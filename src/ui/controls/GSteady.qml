import QtQuick
import Game.ui

/// Put into something that moves by itself, ignores presses until that has stood still for a moment: they were meant
/// for what stood there before.
GBlocker {
    id: steady

    readonly property rect place: Qt.rect(parent.x, parent.y, parent.width, parent.height)
    property real rested: 0

    z: 1
    visible: rested < 1
    onPlaceChanged: rest.restart()

    NumberAnimation { id: rest; target: steady; property: "rested"; running: true; from: 0; to: 1; duration: 200 }
}

import QtQuick
import Game.ui

/// Put into something that moves by itself, ignores presses until that has stood still for a moment: they were meant
/// for what stood there before. Whoever goes on pressing has not seen it yet. What takes another's place when others do
/// something is `there` from then on, and stays still for longer: the thumb may be on its way already.
GBlocker {
    id: steady

    readonly property rect place: Qt.rect(parent.x, parent.y, parent.width, parent.height)
    property rect last ///< where it stood when the pause began
    property real rested: 0
    property bool there: true
    property int pause: 200

    z: 1
    visible: rested < 1
    onPressed: rest.restart()
    onPlaceChanged: {
        // A layout moves an item by parts of a pixel while one beside it comes or goes.
        if (Math.hypot(place.x - last.x, place.y - last.y, place.width - last.width, place.height - last.height) < 2)
            return
        last = place
        rest.restart()
    }

    onThereChanged: if (there) rest.restart()

    NumberAnimation { id: rest; target: steady; property: "rested"; running: true; from: 0; to: 1; duration: steady.pause }
}

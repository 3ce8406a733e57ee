import QtQuick
import Game.ui

/// Declare this in an item that the layout may move. It blocks clicks until the item has not moved for `pause`
/// milliseconds, because they were meant for what was there before. Each blocked click restarts the pause. If an item
/// appears in the place of another, set `there` to true at that moment to start the pause.
GBlocker {
    id: steady

    readonly property rect place: Qt.rect(parent.x, parent.y, parent.width, parent.height)
    property rect last ///< position and size when the pause started
    property real rested: 0
    property bool there: true
    property int pause: 200

    z: 1
    visible: rested < 1
    onPressed: rest.restart()
    onPlaceChanged: {
        // Ignores movements of less than two units, which occur while neighbouring items appear or disappear.
        if (Math.hypot(place.x - last.x, place.y - last.y, place.width - last.width, place.height - last.height) < 2)
            return
        last = place
        rest.restart()
    }

    onThereChanged: if (there) rest.restart()

    NumberAnimation { id: rest; target: steady; property: "rested"; running: true; from: 0; to: 1; duration: steady.pause }
}

import QtQuick
import Game.ui

/// Declare this in an item that the layout may move. Blocks clicks until the item has not moved for `pause`
/// milliseconds, because the player may have meant another item. Each blocked click restarts the pause. For an item
/// that appears in the place of another, set `appeared` to true at that moment to start the pause.
GBlocker {
    id: guard

    readonly property rect bounds: Qt.rect(parent.x, parent.y, parent.width, parent.height)
    property rect lastBounds ///< `bounds` after the last movement of more than two units
    property real progress: 0 ///< elapsed share of `pause`, from 0 to 1
    property bool appeared: true
    property int pause: 200

    z: 1
    visible: progress < 1
    onPressed: pauseTimer.restart()
    onBoundsChanged: {
        // Ignores movements of less than two units, which occur while neighbouring items appear or disappear.
        if (Math.hypot(bounds.x - lastBounds.x, bounds.y - lastBounds.y, bounds.width - lastBounds.width, bounds.height - lastBounds.height) < 2)
            return
        lastBounds = bounds
        pauseTimer.restart()
    }

    onAppearedChanged: if (appeared) pauseTimer.restart()

    NumberAnimation { id: pauseTimer; target: guard; property: "progress"; running: true; from: 0; to: 1; duration: guard.pause }
}

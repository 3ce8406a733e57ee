import QtQuick
import Game.ui

/// Put into a part of a raised button: while the pointer is on that part, the button stays down.
Item {
    id: part

    property ButtonMoveUp button: null

    HoverHandler {
        parent: part.parent
        onHoveredChanged: {
            if (part.button)
                part.button.disable()
        }
    }
}

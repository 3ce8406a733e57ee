import QtQuick
import Game.ui

/// Declare this in a part of a button that has a ButtonMoveUp. While the pointer is on that part, the button is not
/// raised.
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

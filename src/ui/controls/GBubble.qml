import QtQuick
import Game.ui

/// The dark background of tooltips and similar items. It has a tip that points at an item. `arrowX` is the x position
/// of the tip. The tip is at the lower edge, or at the upper edge if the bubble is `below` the item.
GSurface {
    id: bubble

    property real arrowX: 34
    property bool below: false

    topColor: Theme.darkest
    bottomColor: Theme.darkest
    borderColor: Theme.inputBorder
    borderWidth: 1
    undersideHeight: 0
    gloss: false
    shadow: "float"

    Accessible.role: Accessible.ToolTip

    Item {
        x: bubble.arrowX
        y: bubble.below ? 1 : parent.height - 1
        rotation: bubble.below ? 180 : 0

        GIcon { x: -8; name: "pointer"; size: 16; color: Theme.inputBorder }
        GIcon { x: -7; name: "pointer"; size: 14; color: Theme.darkest }
    }
}

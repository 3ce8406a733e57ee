import QtQuick
import Game.ui

/// The line that a GFocusRing draws around the focused control.
GBox {
    required property GFocusRing ring

    x: -ring.room
    y: -ring.room
    width: ring.parent.width - 2 * x
    height: ring.parent.height - 2 * y
    radius: ring.around + 4
    edge: Theme.focus
    edgeWidth: 2
}

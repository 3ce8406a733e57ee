import QtQuick
import Game.ui

/// The line that a GFocusRing draws around the focused control.
GBox {
    required property GFocusRing ring

    x: -ring.distance
    y: -ring.distance
    width: ring.parent.width - 2 * x
    height: ring.parent.height - 2 * y
    radius: ring.cornerRadius + 4
    borderColor: Theme.focus
    borderWidth: 2
}

import QtQuick
import Game.ui

/// A flat rectangle with a border that is equally thick on all sides, at every window size.
GPlank {
    property color color: "transparent"

    face: color
    upper: color
    lower: color
    radius: 0
    depth: 0
    gloss: false
}

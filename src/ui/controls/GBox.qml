import QtQuick
import Game.ui

/// A flat shape with an edge, whose lines are as thick on all sides in a window of any size.
GPlank {
    property color color: "transparent"

    face: color
    upper: color
    lower: color
    radius: 0
    depth: 0
    gloss: false
}

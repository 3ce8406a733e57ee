import QtQuick
import Game.ui

/// A flat rectangle with a border that is equally thick on all sides, at every window size.
GSurface {
    property color color: "transparent"

    fillColor: color
    topColor: color
    bottomColor: color
    radius: 0
    undersideHeight: 0
    gloss: false
}

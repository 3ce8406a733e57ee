import QtQuick
import Game.ui

/// The ring around what the keyboard is on.
Rectangle {
    property int around: Theme.radius ///< radius of the control inside
    anchors { fill: parent; margins: -4 }
    radius: around + 4
    color: "transparent"
    border { width: 2; color: Theme.focus }
}

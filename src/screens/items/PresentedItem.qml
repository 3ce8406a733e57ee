import QtQuick
import Game.ui

/// A large picture of one item in a frame.
GBox {
    id: frame

    property alias widget: picture.widget

    implicitWidth: 104
    implicitHeight: 104
    radius: Theme.radius
    color: Theme.recessed
    borderColor: Theme.line
    borderWidth: 1

    GIcon { id: picture; anchors.centerIn: parent; size: 72 }
}

import QtQuick
import Game.ui

/// The large picture of one item, in a well of its own.
Rectangle {
    id: well

    property alias widget: picture.widget

    implicitWidth: 104
    implicitHeight: 104
    radius: Theme.radius
    color: Theme.well
    border { width: 1; color: Theme.line }

    GIcon { id: picture; anchors.centerIn: parent; size: 72 }
}

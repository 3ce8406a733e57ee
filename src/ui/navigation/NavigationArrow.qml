import QtQuick
import Game.ui

/// An arrow at the end of the navigation, which scrolls while it is held.
GPressable {
    id: arrow

    property bool useful ///< there is something to scroll to

    width: 44
    height: 24
    focusPolicy: Qt.NoFocus

    GIcon {
        anchors.centerIn: parent
        name: arrow.icon.name
        size: 18
        color: !arrow.useful ? Theme.control : arrow.showHovered ? Theme.lampLight : Theme.text
    }
}

import QtQuick
import Game.ui

/// An arrow at the end of the navigation. Scrolls while it is held down.
GPressable {
    id: arrow

    property bool canScroll ///< whether the list can be scrolled in this direction

    width: 44
    height: 24
    focusPolicy: Qt.NoFocus

    GIcon {
        anchors.centerIn: parent
        name: arrow.icon.name
        size: 18
        color: !arrow.canScroll ? Theme.inputBorder : arrow.showHovered ? Theme.accentText : Theme.text
    }
}

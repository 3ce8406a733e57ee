import QtQuick
import Game.ui

/// An arrow above or below the list of pages in the navigation. Scrolls the list while the player holds it down.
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

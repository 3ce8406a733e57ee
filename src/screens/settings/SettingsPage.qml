import QtQuick
import Game.ui

/// The content of a settings tab. Arranges its children in a column, which can be scrolled.
GScroll {
    id: page

    default property alias content: column.data

    Item {
        implicitHeight: column.implicitHeight + 2 * column.y

        Column {
            id: column
            x: 6
            y: 10
            width: parent.width - 24
            spacing: Theme.gap
        }
    }
}

import QtQuick
import Game.ui

/// The body of a settings tab: what stands inside goes below one another, and scrolls when there is too much.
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

import QtQuick
import QtQuick.Templates as T
import Game.ui

/// A long list: makes views only for the rows that can be seen, and uses them again.
ListView {
    id: list

    clip: contentHeight > height
    interactive: contentHeight > height
    boundsBehavior: Flickable.StopAtBounds
    reuseItems: true
    keyNavigationEnabled: true
    T.ScrollBar.vertical: GScrollBar {}

    Accessible.role: Accessible.List
}

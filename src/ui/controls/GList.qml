pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Templates as T
import Game.ui

/// A long list: makes views only for the rows that can be seen, and uses them again. With ROWS as its
/// model it needs no delegate.
ListView {
    id: list

    readonly property real inside: width - ((T.ScrollBar.vertical as GScrollBar)?.room ?? 0) ///< what its scroll bar leaves

    clip: contentHeight > height
    interactive: contentHeight > height
    boundsBehavior: Flickable.StopAtBounds
    reuseItems: true
    cacheBuffer: 0 // makes no row ahead, over several frames, in which what the row shows may go
    keyNavigationEnabled: true
    delegate: RowLayer { width: list.width }
    T.ScrollBar.vertical: GScrollBar {}

    GWheel { list: list }

    Accessible.role: Accessible.List
}

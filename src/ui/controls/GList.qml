pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Templates as T
import Game.ui

/// A long list. It creates views only for the visible rows, and reuses them. If the model is a `Rows` object from C++,
/// the list needs no delegate, because each row has its own view.
ListView {
    id: list

    /// Width without the scroll bar.
    readonly property real availableWidth: width - ((T.ScrollBar.vertical as GScrollBar)?.reservedWidth ?? 0)

    clip: contentHeight > height
    interactive: contentHeight > height
    boundsBehavior: Flickable.StopAtBounds
    reuseItems: true
    cacheBuffer: 0 // creates no rows in advance, because their data may be gone when they are complete
    keyNavigationEnabled: true
    delegate: RowLayer { width: list.width }
    T.ScrollBar.vertical: GScrollBar {}

    GWheel { list: list }

    Accessible.role: Accessible.List
}

pragma ComponentBehavior: Bound
import QtQuick
import Game.ui

/// Put into something, it darkens the game around that while its `widget` (a HighlightableUI) says so, and keeps
/// presses from all that is dark. Popups still come on top.
Loader {
    id: highlight

    required property HighlightableUI widget
    property Item target: parent

    active: widget.highlighted
    sourceComponent: GOverlay {
        id: overlay
        owner: highlight.target
        z: 1
        onWidthChanged: Qt.callLater(measure)
        onHeightChanged: Qt.callLater(measure)

        readonly property real foot: place.y + highlight.target.height
        readonly property real end: place.x + highlight.target.width

        component Shade: Rectangle {
            color: Theme.shade
            GBlocker {}
        }
        Shade { width: overlay.width; height: overlay.place.y }
        Shade { y: overlay.foot; width: overlay.width; height: overlay.height - y }
        Shade { y: overlay.place.y; width: overlay.place.x; height: highlight.target.height }
        Shade { x: overlay.end; y: overlay.place.y; width: overlay.width - x; height: highlight.target.height }
    }
}

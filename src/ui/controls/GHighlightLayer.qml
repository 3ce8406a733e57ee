import QtQuick
import Game.ui

/// The darkness of a GHighlight: four shades around its owner.
GOverlay {
    id: layer

    readonly property rect hole: Qt.rect(place.x - Theme.gap, place.y - Theme.gap,
        owner.width + 2 * Theme.gap, owner.height + 2 * Theme.gap)

    component Shade: Rectangle {
        color: Theme.shade
        GBlocker {}
    }

    z: 1 // over the pages, under the popups

    Shade { width: layer.width; height: layer.hole.top }
    Shade { y: layer.hole.bottom; width: layer.width; height: layer.height - y }
    Shade { y: layer.hole.top; width: layer.hole.left; height: layer.hole.height }
    Shade { x: layer.hole.right; y: layer.hole.top; width: layer.width - x; height: layer.hole.height }
}

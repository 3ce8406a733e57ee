import QtQuick
import Game.ui

/// The dark area of a GHighlight, with a hole for the highlighted item.
GOverlay {
    id: layer

    z: 1 // above the pages, below the popups
    anchors.bottomMargin: 0

    GDimming {
        anchors.fill: parent
        holes: [Qt.rect(layer.ownerPosition.x - Theme.gap, layer.ownerPosition.y - Theme.gap,
            layer.owner.width + 2 * Theme.gap, layer.owner.height + 2 * Theme.gap)]
    }
}

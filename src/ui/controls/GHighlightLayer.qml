import QtQuick
import Game.ui

/// The darkness of a GHighlight, with a hole for its owner.
GOverlay {
    id: layer

    z: 1 // over the pages, under the popups
    anchors.bottomMargin: 0

    GDimming {
        anchors.fill: parent
        holes: [Qt.rect(layer.place.x - Theme.gap, layer.place.y - Theme.gap,
            layer.owner.width + 2 * Theme.gap, layer.owner.height + 2 * Theme.gap)]
    }
}

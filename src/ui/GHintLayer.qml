import QtQuick
import Game.ui

/// The tooltip of a GHint: above its owner, or below where the window ends.
GOverlay {
    id: layer

    property alias text: tip.text
    readonly property real middle: place.x + owner.width / 2

    GTooltip {
        id: tip
        below: layer.place.y < height + 12
        x: Math.max(8, Math.min(layer.width - width - 8, layer.middle - width / 2))
        y: below ? layer.place.y + layer.owner.height + 10 : layer.place.y - height - 10
        pointer: Math.max(16, Math.min(width - 16, layer.middle - x))
    }
}

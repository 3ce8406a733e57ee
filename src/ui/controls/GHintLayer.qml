import QtQuick
import Game.ui

/// The visible tooltip of a GHint, above everything else in the window.
GOverlay {
    id: layer

    property alias text: tip.text

    GPopover {
        id: popover
        anchors.fill: parent
        place: Qt.rect(layer.place.x, layer.place.y, layer.owner.width, layer.owner.height)

        GTooltip { id: tip; below: popover.below; pointer: popover.pointer }
    }
}

import QtQuick
import Game.ui

/// The visible tooltip of a GHint, above everything else in the window.
GOverlay {
    id: layer

    property alias text: tip.text

    GPopover {
        id: popover
        anchors.fill: parent
        targetArea: Qt.rect(layer.ownerPosition.x, layer.ownerPosition.y, layer.owner.width, layer.owner.height)

        GTooltip { id: tip; below: popover.below; arrowX: popover.arrowX }
    }
}

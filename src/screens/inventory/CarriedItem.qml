import QtQuick
import Game.ui

/// The icon of the dragged item, which follows the pointer.
GOverlay {
    id: layer

    required property GSlot slot
    required property DragHandler dragHandler

    function drop() {
        picture.Drag.drop()
    }
    function moveToPointer() {
        if (!dragHandler.active)
            return // after a drag the handler has no valid position
        const position = mapFromItem(null, dragHandler.centroid.scenePosition)
        picture.x = position.x - picture.width / 2
        picture.y = position.y - picture.height / 2
    }

    Component.onCompleted: {
        moveToPointer()
        picture.Drag.active = true
    }

    Connections {
        target: layer.dragHandler
        function onCentroidChanged() { layer.moveToPointer() }
        function onActiveChanged() { layer.moveToPointer() }
    }
    GIcon {
        id: picture
        name: layer.slot.icon.name
        iconPalette: layer.slot.iconPalette
        mirror: layer.slot.iconMirrored
        size: 52
        Drag.hotSpot: Qt.point(width / 2, height / 2)
    }
}

import QtQuick
import Game.ui

/// The icon of the dragged item, which follows the pointer.
GOverlay {
    id: layer

    required property GSlot slot
    required property DragHandler handler

    function drop() {
        picture.Drag.drop()
    }
    function follow() {
        if (!handler.active)
            return // after a drag the handler has no valid position
        const position = mapFromItem(null, handler.centroid.scenePosition)
        picture.x = position.x - picture.width / 2
        picture.y = position.y - picture.height / 2
    }

    Component.onCompleted: {
        follow()
        picture.Drag.active = true
    }

    Connections {
        target: layer.handler
        function onCentroidChanged() { layer.follow() }
        function onActiveChanged() { layer.follow() }
    }
    GIcon {
        id: picture
        name: layer.slot.icon.name
        pigment: layer.slot.pigment
        mirror: layer.slot.flipped
        size: 52
        Drag.hotSpot: Qt.point(width / 2, height / 2)
    }
}

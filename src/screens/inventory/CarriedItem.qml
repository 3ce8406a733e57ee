import QtQuick
import Game.ui

/// The picture of a slot's item, hanging on the pointer that drags it.
GOverlay {
    id: layer

    required property GSlot slot
    required property DragHandler handler

    function drop() {
        picture.Drag.drop()
    }
    function follow() {
        if (!handler.active)
            return // at the end of a drag the handler forgets where it was
        const place = mapFromItem(null, handler.centroid.scenePosition)
        picture.x = place.x - picture.width / 2
        picture.y = place.y - picture.height / 2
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

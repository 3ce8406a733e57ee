import QtQuick
import Game.ui

/// Places one child item beside the rectangle `place`: above it, or below it if there is no space above. As the root of
/// a popup's view, it is scaled with the `popup`.
Item {
    id: popover

    property BaseHardPopup popup: null
    property rect place
    default property alias content: holder.data

    readonly property Item body: holder.children.length > 0 ? holder.children[0] : null
    readonly property int distance: 10
    readonly property bool below: place.y < holder.height + distance + Theme.gap
    readonly property real middle: place.x + place.width / 2
    /// The x position in the child item that is closest to the middle of `place`.
    readonly property real pointer: Math.max(16, Math.min(holder.width - 16, middle - holder.x))

    Component.onCompleted: if (popup) popup.window.drawnBy(holder)

    function within(start: real, size: real, room: real): real {
        return Math.round(Math.max(Theme.gap, Math.min(room - size - Theme.gap, start)))
    }

    Item {
        id: holder
        x: popover.within(popover.middle - width / 2, width, popover.width)
        y: popover.within(popover.below ? popover.place.y + popover.place.height + popover.distance
            : popover.place.y - height - popover.distance, height, popover.height)
        width: popover.body ? popover.body.width : 0
        height: popover.body ? popover.body.height : 0
        transformOrigin: popover.below ? Item.Top : Item.Bottom
    }
}

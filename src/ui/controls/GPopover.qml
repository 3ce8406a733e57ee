import QtQuick
import Game.ui

/// Places one child item beside the rectangle `targetArea`: above it, or below it if there is no space above. If it is
/// a popup's view, set `popup`, so that the popup's opening animation scales the child item.
Item {
    id: popover

    property BaseHardPopup popup: null
    property rect targetArea
    default property alias content: holder.data

    readonly property Item child: holder.children.length > 0 ? holder.children[0] : null
    readonly property int distance: 10
    readonly property bool below: targetArea.y < holder.height + distance + Theme.gap
    readonly property real targetCenter: targetArea.x + targetArea.width / 2
    /// Where the child item can draw an arrow to `targetArea`: the distance from the child item's left edge.
    readonly property real arrowX: Math.max(16, Math.min(holder.width - 16, targetCenter - holder.x))

    Component.onCompleted: if (popup) popup.window.setView(holder)

    function clampToWindow(start: real, size: real, windowSize: real): real {
        return Math.round(Math.max(Theme.gap, Math.min(windowSize - size - Theme.gap, start)))
    }

    Item {
        id: holder
        x: popover.clampToWindow(popover.targetCenter - width / 2, width, popover.width)
        y: popover.clampToWindow(popover.below ? popover.targetArea.y + popover.targetArea.height + popover.distance
            : popover.targetArea.y - height - popover.distance, height, popover.height)
        width: popover.child ? popover.child.width : 0
        height: popover.child ? popover.child.height : 0
        transformOrigin: popover.below ? Item.Top : Item.Bottom
    }
}

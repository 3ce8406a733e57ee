import QtQuick
import Game.ui

/// The base of items that belong to a control but are drawn above everything else in the window, such as an open list
/// or a tooltip.
Item {
    id: overlay

    required property Item owner ///< the control to which this item belongs
    property point ownerPosition ///< the upper left corner of `owner`, in this item's coordinates

    parent: findStage(owner)
    anchors { fill: parent; bottomMargin: Theme.messageBarHeight - Theme.gap } // the same area as pages and popups
    z: 1000
    Component.onCompleted: updatePosition()

    // Measures the owner's position later, because the layout may still move the owner, for example when the window is
    // resized.
    Timer { id: positionTimer; running: true; interval: 0; onTriggered: overlay.updatePosition() }
    onWidthChanged: positionTimer.restart()
    onHeightChanged: positionTimer.restart()

    function updatePosition() {
        ownerPosition = owner.mapToItem(overlay, 0, 0)
    }

    // Returns the topmost parent item, which is the GStage that scales the layout to the window.
    function findStage(item: Item): Item {
        while (!(item instanceof GStage) && item.parent && item.parent.parent)
            item = item.parent
        return item
    }
}

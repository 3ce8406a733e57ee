import QtQuick
import Game.ui

/// Lies over everything else in the window, for what hangs from a control: a list or a tooltip.
Item {
    id: overlay

    required property Item owner
    property point place ///< the owner's

    parent: outermost(owner)
    anchors { fill: parent; bottomMargin: Theme.messages - Theme.gap } // as pages and popups
    z: 1000
    Component.onCompleted: measure()

    // The layout may still move the owner, as it does when the window changes.
    Timer { id: later; running: true; interval: 0; onTriggered: overlay.measure() }
    onWidthChanged: later.restart()
    onHeightChanged: later.restart()

    function measure() {
        place = owner.mapToItem(overlay, 0, 0)
    }

    // The stage carries the scale that fits the layout into the window.
    function outermost(item: Item): Item {
        while (!(item instanceof GStage) && item.parent && item.parent.parent)
            item = item.parent
        return item
    }
}

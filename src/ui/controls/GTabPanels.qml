pragma ComponentBehavior: Bound
import QtQuick
import Game.ui

/// The panels of a page's tabs, of which only one is visible. The view of each panel has to be a GScroll.
Item {
    id: view

    property alias model: panels.model
    /// Height of the empty space below the visible panel's content.
    readonly property real emptyHeight: {
        for (let i = 0; i < panels.count; ++i) {
            const panel = panels.itemAt(i) as ViewLayer
            if (panel?.shown && panel.item)
                return view.height - (panel.item as GScroll).contentHeight
        }
        return 0
    }

    Repeater {
        id: panels

        RowLayer { anchors.fill: parent }
    }
}

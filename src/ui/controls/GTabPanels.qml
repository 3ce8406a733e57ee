pragma ComponentBehavior: Bound
import QtQuick
import Game.ui

/// The panels of a page's tabs, one of which is in sight. Each is drawn by a GScroll.
Item {
    id: view

    property alias model: panels.model
    /// How much the one in sight leaves free at its foot.
    readonly property real unused: {
        for (let i = 0; i < panels.count; ++i) {
            const panel = panels.itemAt(i) as ScreenLayer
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

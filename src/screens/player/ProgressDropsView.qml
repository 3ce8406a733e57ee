pragma ComponentBehavior: Bound
import QtQuick
import Game.player
import Game.ui

/// The received items and experience side by side. Moves itself into the header of the visible page.
Item {
    id: view
    required property ProgressDrops viewModel

    Row {
        id: row
        readonly property real availableWidth: parent && parent !== view && parent.width > 0 ? parent.width : Infinity

        // Shows the player's gains in the space that the visible page provides for them (`Theme.gainsParent`). Does not
        // use `??`, because the QML compiler evaluates `null ?? view` to null.
        parent: Theme.gainsParent ? Theme.gainsParent as Item : view
        visible: parent !== view
        spacing: availableWidth < Infinity ? 8 : 12

        ViewLayer { viewModel: view.viewModel.itemEntry; width: (item as Item)?.implicitWidth ?? 0; height: 20 }
        Repeater {
            model: view.viewModel.expEntries
            RowLayer { width: (item as Item)?.implicitWidth ?? 0; height: 20; opacity: x + width > row.availableWidth ? 0 : 1 }
        }
    }
}

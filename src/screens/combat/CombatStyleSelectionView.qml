pragma ComponentBehavior: Bound
import QtQuick
import Game.combat
import Game.ui

/// The styles side by side in one frame.
GBox {
    id: view
    required property CombatStyleSelection screen

    readonly property int offered: {
        let count = 0
        for (let i = 0; i < entries.count; ++i)
            count += (entries.itemAt(i) as ScreenLayer).shown ? 1 : 0
        return Math.max(1, count)
    }

    implicitHeight: 56
    radius: Theme.radius
    color: Theme.well
    edge: Theme.control
    edgeWidth: 1

    Row {
        x: 2
        y: 2

        Repeater {
            id: entries
            model: view.screen.styles

            RowLayer { width: (view.width - 4) / view.offered; height: view.height - 4 }
        }
    }
}

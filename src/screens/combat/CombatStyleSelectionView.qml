pragma ComponentBehavior: Bound
import QtQuick
import Game.combat
import Game.ui

/// The styles side by side in one frame.
Rectangle {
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
    border { width: 1; color: Theme.control }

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

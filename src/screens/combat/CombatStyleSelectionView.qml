pragma ComponentBehavior: Bound
import QtQuick
import Game.combat
import Game.ui

GBox {
    id: view
    required property CombatStyleSelection screen

    readonly property real room: width - 4
    /// The width of each button. Buttons with longer texts are wider, and the others share the remaining
    /// width.
    readonly property real share: {
        const needs = []
        for (let i = 0; i < entries.count; ++i)
            if ((entries.itemAt(i) as ScreenLayer).shown)
                needs.push(entries.itemAt(i).implicitWidth)
        const wide = needs.filter(need => need > room / needs.length)
        return (room - wide.reduce((sum, need) => sum + need, 0)) / Math.max(1, needs.length - wide.length)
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

            RowLayer { width: Math.max(implicitWidth, view.share); height: view.height - 4 }
        }
    }
}

pragma ComponentBehavior: Bound
import QtQuick
import Game.combat
import Game.ui

GBox {
    id: view
    required property CombatStyleSelection viewModel

    readonly property real availableWidth: width - 4
    /// The width of the buttons with short texts. They share the space that the buttons with longer texts leave.
    readonly property real sharedWidth: {
        const minimumWidths = []
        for (let i = 0; i < entries.count; ++i)
            if ((entries.itemAt(i) as ViewLayer).shown)
                minimumWidths.push(entries.itemAt(i).implicitWidth)
        const wideButtons = minimumWidths.filter(minimumWidth => minimumWidth > availableWidth / minimumWidths.length)
        return (availableWidth - wideButtons.reduce((sum, minimumWidth) => sum + minimumWidth, 0)) / Math.max(1, minimumWidths.length - wideButtons.length)
    }

    implicitHeight: 56
    radius: Theme.radius
    color: Theme.recessed
    borderColor: Theme.inputBorder
    borderWidth: 1

    Row {
        x: 2
        y: 2

        Repeater {
            id: entries
            model: view.viewModel.styles

            RowLayer { width: Math.max(implicitWidth, view.sharedWidth); height: view.height - 4 }
        }
    }
}

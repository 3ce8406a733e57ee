pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Layouts
import Game.shop
import Game.ui

Column {
    id: view
    required property ShopCategoryEntry viewModel

    spacing: 6

    GText { x: 8; width: view.width - 16; widget: view.viewModel.title; font: Theme.panelTitle; Accessible.role: Accessible.Heading }
    GridLayout {
        id: grid
        x: 8
        width: view.width - 16
        columns: Math.max(1, Math.floor(width / 290))
        columnSpacing: 10
        rowSpacing: 10

        GRepeater {
            id: cards
            model: view.viewModel.cards
            RowLayer { Layout.fillWidth: true; Layout.fillHeight: true; Layout.preferredWidth: 1 }
        }
        // Fills the last row with empty items, so that all cards have the same width.
        GRepeater {
            model: Math.max(0, grid.columns - cards.count)
            Item { Layout.fillWidth: true; Layout.preferredWidth: 1 }
        }
    }
}

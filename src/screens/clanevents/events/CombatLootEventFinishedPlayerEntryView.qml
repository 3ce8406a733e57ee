import QtQuick
import Game.clanevents
import Game.ui

Item {
    id: view
    required property CombatLootEventFinishedPlayerEntry viewModel

    implicitHeight: items.y + items.height + 12

    GText { x: 4; width: damage.x - x - Theme.gap; widget: view.viewModel.username; font: Theme.bold }
    GText { id: damage; anchors.right: parent.right; widget: view.viewModel.damage; textColor: Theme.secondaryText }
    Flow {
        id: items
        y: 26
        width: parent.width
        spacing: Theme.gap

        Repeater { model: view.viewModel.receivedItems; RowLayer { width: 60; height: 60 } }
    }
}

import QtQuick
import Game.clanevents
import Game.ui

Item {
    id: view
    required property ClanBossPlayerLootEntry viewModel

    implicitHeight: items.y + items.height + 12

    GText { width: parent.width; text: view.viewModel.name.text; font: Theme.bold }
    Flow {
        id: items
        y: 24
        width: parent.width
        spacing: Theme.gap

        Repeater { model: view.viewModel.receivedItems; RowLayer { width: 50; height: 50 } }
    }
}

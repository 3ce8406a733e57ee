import QtQuick
import Game.clanevents
import Game.ui

Item {
    id: view
    required property ClanBossPlayerLootEntry screen

    implicitHeight: items.y + items.height + 12

    GText { width: parent.width; text: view.screen.name.text; font: Theme.bold }
    Flow {
        id: items
        y: 24
        width: parent.width
        spacing: Theme.gap

        Repeater { model: view.screen.receivedItems; RowLayer { width: 50; height: 50 } }
    }
}

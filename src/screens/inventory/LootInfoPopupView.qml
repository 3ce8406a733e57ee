pragma ComponentBehavior: Bound
import QtQuick
import Game.inventory
import Game.ui

GPopup {
    id: view
    required property LootInfoPopup screen

    popup: screen
    frameWidth: 372
    title: screen.nameText

    Column {
        id: list

        Repeater {
            model: view.screen.items
            RowLayer { width: list.width }
        }
    }
}

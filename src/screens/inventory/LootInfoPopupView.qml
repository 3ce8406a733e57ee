pragma ComponentBehavior: Bound
import QtQuick
import Game.inventory
import Game.ui

GPopup {
    id: view
    required property LootInfoPopup viewModel

    popup: viewModel
    frameWidth: 372
    title: viewModel.nameText

    Column {
        id: list

        Repeater {
            model: view.viewModel.items
            RowLayer { width: list.width }
        }
    }
}

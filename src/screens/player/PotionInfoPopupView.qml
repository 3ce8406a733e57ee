pragma ComponentBehavior: Bound
import QtQuick
import Game.player
import Game.ui

GPopup {
    id: view
    required property PotionInfoPopup viewModel

    popup: viewModel
    frameWidth: 372
    caption: qsTr("active_potions")

    Column {
        id: list

        Repeater {
            model: view.viewModel.entries
            RowLayer { width: list.width }
        }
        GText {
            width: list.width
            widget: view.viewModel.nothingActive
            text: qsTr("no_active_potions")
            textColor: Theme.secondaryText
            wrapMode: Text.Wrap
        }
    }
}

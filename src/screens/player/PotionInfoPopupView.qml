pragma ComponentBehavior: Bound
import QtQuick
import Game.player
import Game.ui

GPopup {
    id: view
    required property PotionInfoPopup screen

    popup: screen
    frameWidth: 372
    caption: qsTr("active_potions")

    Column {
        id: list

        Repeater {
            model: view.screen.entries
            RowLayer { width: list.width }
        }
        GText {
            width: list.width
            widget: view.screen.nothingActive
            text: qsTr("no_active_potions")
            textColor: Theme.secondaryText
            wrapMode: Text.Wrap
        }
    }
}

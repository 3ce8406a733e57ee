pragma ComponentBehavior: Bound
import QtQuick
import Game.clan
import Game.ui

GPopup {
    id: view
    required property GuildHousesPopup screen

    popup: screen
    frameWidth: 760
    caption: qsTr("clan_houses")

    Flow {
        spacing: Theme.groupGap

        Repeater {
            model: view.screen.houses
            RowLayer {}
        }
    }
}

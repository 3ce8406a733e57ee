pragma ComponentBehavior: Bound
import QtQuick
import Game.clan
import Game.ui

GPopup {
    id: view
    required property GuildHousesPopup viewModel

    popup: viewModel
    frameWidth: 760
    caption: qsTr("clan_houses")

    Flow {
        id: houses
        spacing: Theme.groupGap

        Repeater {
            model: view.viewModel.houses
            RowLayer { width: Math.floor((houses.width - 2 * houses.spacing) / 3) }
        }
    }
}

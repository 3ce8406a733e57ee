import QtQuick
import Game.combat
import Game.ui

FightLayout {
    id: view
    required property CombatFightPageSolo viewModel

    page: viewModel

    Item {
        id: player
        anchors.fill: parent
        Component.onCompleted: (view.viewModel.player as CombatPlayerPanelEntry).body.setView(player)

        ViewLayer { viewModel: view.viewModel.player; anchors.fill: parent; z: -1 } // below the combat styles
        ViewLayer {
            viewModel: view.viewModel.styles
            x: Theme.phone ? 4 : 20
            y: parent.height - height - (Theme.phone ? 4 : 18)
            width: parent.width - 2 * x
            height: 56
        }
    }
}

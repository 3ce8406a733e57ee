import QtQuick
import Game.combat
import Game.ui

FightLayout {
    id: view
    required property CombatFightPageSolo screen

    page: screen

    Item {
        id: player
        anchors.fill: parent
        Component.onCompleted: (view.screen.player as CombatPlayerPanelEntry).body.setView(player)

        ScreenLayer { screen: view.screen.player; anchors.fill: parent; z: -1 } // below the combat styles
        ScreenLayer {
            screen: view.screen.styles
            x: Theme.phone ? 4 : 20
            y: parent.height - height - (Theme.phone ? 4 : 18)
            width: parent.width - 2 * x
            height: 56
        }
    }
}

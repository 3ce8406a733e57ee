pragma ComponentBehavior: Bound
import QtQuick
import Game.combat
import Game.ui

Column {
    id: view
    required property CombatMessagePanel screen

    Repeater {
        model: view.screen.messages
        RowLayer { width: view.width; height: 24 }
    }
}

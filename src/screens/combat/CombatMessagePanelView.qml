pragma ComponentBehavior: Bound
import QtQuick
import Game.combat
import Game.ui

Column {
    id: view
    required property CombatMessagePanel viewModel

    Repeater {
        model: view.viewModel.messages
        RowLayer { width: view.width; height: 24 }
    }
}

import QtQuick
import Game.debug
import Game.ui

Row {
    id: view
    required property DebugQuestsPanel viewModel

    spacing: Theme.gap

    GButton { widget: view.viewModel.regenerateDailies; text: qsTr("debug_regenerate_dailies") }
    GButton { widget: view.viewModel.resetRerolls; text: qsTr("debug_reset_rerolls") }
}

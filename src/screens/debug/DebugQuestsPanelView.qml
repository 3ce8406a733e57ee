import QtQuick
import Game.debug
import Game.ui

Row {
    id: view
    required property DebugQuestsPanel screen

    spacing: Theme.gap

    GButton { widget: view.screen.regenerateDailies; text: qsTr("debug_regenerate_dailies") }
    GButton { widget: view.screen.resetRerolls; text: qsTr("debug_reset_rerolls") }
}

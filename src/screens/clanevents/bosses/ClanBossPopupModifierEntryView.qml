pragma ComponentBehavior: Bound
import QtQuick
import Game.clanevents
import Game.ui

Column {
    id: view
    required property ClanBossPopupModifierEntry screen

    spacing: 4

    GText { width: view.width; text: view.screen.name.text; font: Theme.largeBold }
    GText { width: view.width; text: view.screen.currentValue.text; font: Theme.small; textColor: Theme.info }
    Repeater { model: view.screen.tiers; RowLayer { width: view.width } }
}

pragma ComponentBehavior: Bound
import QtQuick
import Game.clanevents
import Game.ui

Column {
    id: view
    required property ClanBossPopupModifierEntry viewModel

    spacing: 4

    GText { width: view.width; text: view.viewModel.name.text; font: Theme.largeBold }
    GText { width: view.width; text: view.viewModel.currentValue.text; font: Theme.small; textColor: Theme.info }
    Repeater { model: view.viewModel.tiers; RowLayer { width: view.width } }
}

import QtQuick
import QtQuick.Layouts
import Game.combat
import Game.ui

RowLayout {
    id: view
    required property StatDisplay viewModel

    spacing: 12

    GIcon { widget: view.viewModel.bossKills; size: 34 }
    GText { widget: view.viewModel.bossKills; font: Theme.bold; Layout.fillWidth: true }
}

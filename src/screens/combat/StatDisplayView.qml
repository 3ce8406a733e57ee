import QtQuick
import QtQuick.Layouts
import Game.combat
import Game.ui

RowLayout {
    id: view
    required property StatDisplay viewModel

    spacing: 12

    GIcon { widget: view.viewModel.line; size: 34 }
    GText { widget: view.viewModel.line; font: Theme.bold; Layout.fillWidth: true }
}

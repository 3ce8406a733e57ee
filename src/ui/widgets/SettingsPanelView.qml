import QtQuick
import QtQuick.Layouts
import Game.ui

GridLayout {
    id: view
    required property SettingsPanel viewModel

    columns: 3
    columnSpacing: Theme.gap
    rowSpacing: Theme.gap

    GRepeater {
        model: view.viewModel.languageButtons
        RowLayer { Layout.fillWidth: true; Layout.preferredWidth: 120 }
    }
}

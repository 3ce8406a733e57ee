import QtQuick
import QtQuick.Layouts
import Game.loadouts
import Game.ui

RowLayout {
    id: view
    required property LoadoutAutoConfigEntry viewModel

    spacing: Theme.gap

    GIcon { name: view.viewModel.task.icon; size: 30; iconPalette: "honey" }
    GText { widget: view.viewModel.task; font: Theme.bold; fontSizeMode: Text.HorizontalFit; Layout.fillWidth: true }
    GDropDown { widget: view.viewModel.dropdown; Accessible.name: Theme.accessibleName([view.viewModel.task.text, text]); Layout.preferredWidth: Math.min(210, view.width / 2) }
    GButton { widget: view.viewModel.clear; kind: "icon"; icon.name: "cross"; text: qsTr("clear_task_loadout") }
}

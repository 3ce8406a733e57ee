import QtQuick
import QtQuick.Layouts
import Game.loadouts
import Game.ui

RowLayout {
    id: view
    required property LoadoutAutoConfigEntry screen

    spacing: Theme.gap

    GIcon { name: view.screen.task.icon; size: 30; material: "honey" }
    GText { widget: view.screen.task; font: Theme.bold; fontSizeMode: Text.HorizontalFit; Layout.fillWidth: true }
    GDropDown { widget: view.screen.dropdown; Accessible.name: Theme.accessibleName([view.screen.task.text, text]); Layout.preferredWidth: Math.min(210, view.width / 2) }
    GButton { widget: view.screen.clear; kind: "icon"; icon.name: "cross"; text: qsTr("clear_task_loadout") }
}

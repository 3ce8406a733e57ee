import QtQuick
import QtQuick.Layouts
import Game.loadouts
import Game.ui

RowLayout {
    id: view
    required property QuickLoadouts viewModel

    spacing: 4

    GDropDown { widget: view.viewModel.dropdown; icon.name: "upgrade loadouts"; Layout.fillWidth: true }
    GButton { widget: view.viewModel.edit; kind: "icon"; icon.name: "settings"; text: qsTr("edit_loadouts") }
}

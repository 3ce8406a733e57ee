import QtQuick
import QtQuick.Layouts
import Game.loadouts
import Game.ui

RowLayout {
    id: view
    required property QuickLoadouts screen

    spacing: 4

    GDropDown { widget: view.screen.dropdown; icon.name: "upgrade loadouts"; Layout.fillWidth: true }
    GButton { widget: view.screen.edit; kind: "icon"; icon.name: "settings"; text: qsTr("edit_loadouts") }
}

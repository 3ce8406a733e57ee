import QtQuick
import Game.quests
import Game.ui

GRow {
    id: view
    required property QuickStartOption viewModel

    widget: viewModel.button
    selected: viewModel.selection.visible
    leftPadding: 48

    Accessible.role: Accessible.RadioButton

    Rectangle {
        x: 14
        anchors.verticalCenter: parent.verticalCenter
        width: 22
        height: 22
        radius: 11
        color: Theme.recessed
        border { width: 1; color: view.selected ? Theme.accent : Theme.inputBorder }

        GIcon { anchors.centerIn: parent; visible: view.selected; name: "tick"; size: 14; color: Theme.accentText }
    }
}

import QtQuick
import Game.debug
import Game.ui

Item {
    id: view
    required property DebugUpgradesEntry viewModel

    implicitHeight: 52

    GIcon { x: 4; anchors.verticalCenter: parent.verticalCenter; widget: view.viewModel.name; size: 34 }
    GText {
        x: 48
        anchors.verticalCenter: parent.verticalCenter
        width: reset.x - x - Theme.gap
        widget: view.viewModel.name
        font: Theme.bold
    }
    GButton {
        id: reset
        anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
        widget: view.viewModel.reset
        text: qsTr("debug_reset")
    }
}

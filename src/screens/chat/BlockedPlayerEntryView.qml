import QtQuick
import Game.chat
import Game.ui

Item {
    id: view
    required property BlockedPlayerEntry viewModel

    implicitHeight: 48

    GText { anchors.verticalCenter: parent.verticalCenter; width: unblock.x - Theme.gap; widget: view.viewModel.name; font: Theme.bold }
    GButton {
        id: unblock
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        widget: view.viewModel.unblock
        text: qsTr("unblock")
    }
}

import QtQuick
import Game.chat
import Game.ui

Item {
    id: view
    required property BlockedPlayerEntry screen

    implicitHeight: 48

    GText { anchors.verticalCenter: parent.verticalCenter; width: unblock.x - Theme.gap; widget: view.screen.name; font: Theme.bold }
    GButton {
        id: unblock
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        widget: view.screen.unblock
        text: qsTr("unblock")
    }
}

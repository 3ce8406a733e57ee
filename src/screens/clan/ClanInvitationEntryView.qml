import QtQuick
import Game.clan
import Game.ui

Item {
    id: view
    required property ClanInvitationEntry screen

    implicitHeight: 56

    GText {
        width: buttons.x - Theme.gap
        anchors.verticalCenter: parent.verticalCenter
        widget: view.screen.text
        shrinkToFit: true
    }
    Row {
        id: buttons
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        spacing: Theme.gap

        GButton { widget: view.screen.decline; text: qsTr("decline") }
        GButton { widget: view.screen.accept; text: qsTr("accept") }
    }
}

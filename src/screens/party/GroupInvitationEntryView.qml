import QtQuick
import Game.party
import Game.ui

Item {
    id: view
    required property GroupInvitationEntry screen

    implicitHeight: Math.max(56, invitation.implicitHeight + Theme.gap)

    GIcon {
        id: picture
        anchors.verticalCenter: parent.verticalCenter
        name: view.screen.text.icon
        size: name ? 40 : 0
    }
    GText {
        id: invitation
        anchors { left: picture.right; leftMargin: picture.size ? 12 : 0; right: buttons.left; rightMargin: Theme.gap; verticalCenter: parent.verticalCenter }
        widget: view.screen.text
        wrapMode: Text.Wrap
    }
    Row {
        id: buttons
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        spacing: Theme.gap

        GButton { widget: view.screen.decline; text: qsTr("decline") }
        GButton { widget: view.screen.accept; text: qsTr("accept") }
    }
}

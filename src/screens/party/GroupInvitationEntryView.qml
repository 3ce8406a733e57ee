import QtQuick
import Game.party
import Game.ui

Item {
    id: view
    required property GroupInvitationEntry viewModel

    implicitHeight: Math.max(56, invitation.implicitHeight + Theme.gap)

    GIcon {
        id: picture
        anchors.verticalCenter: parent.verticalCenter
        name: view.viewModel.text.icon
        size: name ? 40 : 0
    }
    GText {
        id: invitation
        anchors { left: picture.right; leftMargin: picture.size ? 12 : 0; right: buttons.left; rightMargin: Theme.gap; verticalCenter: parent.verticalCenter }
        widget: view.viewModel.text
        wrapMode: Text.Wrap
    }
    Row {
        id: buttons
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        spacing: Theme.gap

        GButton { widget: view.viewModel.decline; text: qsTr("decline") }
        GButton { widget: view.viewModel.accept; text: qsTr("accept") }
    }
}

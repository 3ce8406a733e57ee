import QtQuick
import Game.clan
import Game.ui

Item {
    id: view
    required property ClanInvitationEntry viewModel

    implicitHeight: 56

    GText {
        width: buttons.x - Theme.gap
        anchors.verticalCenter: parent.verticalCenter
        widget: view.viewModel.text
        shrinkToFit: true
    }
    Row {
        id: buttons
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        spacing: Theme.gap

        GButton { widget: view.viewModel.decline; text: qsTr("decline") }
        GButton { widget: view.viewModel.accept; text: qsTr("accept") }
    }
}

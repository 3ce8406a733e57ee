import QtQuick
import QtQuick.Layouts
import Game.clan
import Game.ui

GPopup {
    id: view
    required property ClanBulletinPopup viewModel

    popup: viewModel
    caption: qsTr("bulletin_board")
    firstFocus: viewModel.edit.visible ? edit : null

    Item {
        id: content
        implicitHeight: editView.visible ? editView.implicitHeight : boardView.implicitHeight

        ColumnLayout {
            id: boardView
            width: content.width
            visible: scale > 0
            spacing: Theme.groupGap
            Component.onCompleted: view.viewModel.boardView.setView(boardView)

            GPanel {
                implicitHeight: message.implicitHeight + 24
                Layout.fillWidth: true
                Layout.minimumHeight: 120

                GText { id: message; x: 14; y: 12; width: parent.width - 28; widget: view.viewModel.message; wrapMode: Text.Wrap }
            }
            GText { widget: view.viewModel.invitationLink; textColor: Theme.secondaryText; wrapMode: Text.Wrap; Layout.fillWidth: true }
            RowLayout {
                visible: view.viewModel.edit.visible || view.viewModel.openInvitationLink.visible
                spacing: 12

                GButton { id: edit; widget: view.viewModel.edit; text: qsTr("edit_bulletin_board"); Layout.fillWidth: true; Layout.preferredWidth: 1 }
                GButton { widget: view.viewModel.openInvitationLink; text: qsTr("open_clan_room"); Layout.fillWidth: true; Layout.preferredWidth: 1 }
            }
        }
        ColumnLayout {
            id: editView
            width: content.width
            visible: scale > 0
            spacing: Theme.groupGap
            onVisibleChanged: if (visible) messageInput.forceActiveFocus()
            Component.onCompleted: view.viewModel.editView.setView(editView)

            GTextArea { id: messageInput; widget: view.viewModel.messageInput; label: qsTr("message_to_members"); Layout.fillWidth: true }
            GField { widget: view.viewModel.invitationCodeInput; label: qsTr("clan_room_code"); Layout.fillWidth: true }
            GActions { back.widget: view.viewModel.back; back.text: qsTr("back"); action.widget: view.viewModel.save; action.text: qsTr("save"); Layout.fillWidth: true }
        }
    }
}

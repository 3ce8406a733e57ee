pragma ComponentBehavior: Bound
import QtQuick
import Game.party
import Game.ui

GPopup {
    id: view
    required property GroupInvitationsPopup screen

    popup: screen
    caption: qsTr("group_invitations")

    Column {
        id: list

        Repeater {
            model: view.screen.invitations
            RowLayer { width: list.width; GSteady {} }
        }
    }
}

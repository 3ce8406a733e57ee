pragma ComponentBehavior: Bound
import QtQuick
import Game.party
import Game.ui

GPopup {
    id: view
    required property GroupInvitationsPopup viewModel

    popup: viewModel
    caption: qsTr("group_invitations")

    Column {
        id: list

        Repeater {
            model: view.viewModel.invitations
            RowLayer { width: list.width; GMisclickGuard {} }
        }
    }
}

pragma ComponentBehavior: Bound
import QtQuick
import Game.clan
import Game.ui

GPopup {
    id: view
    required property ClanInvitationsPopup viewModel

    popup: viewModel
    caption: qsTr("clan_invitations")

    Column {
        id: list

        GText { width: list.width; widget: view.viewModel.noInvitations; text: qsTr("no_clan_invitations"); textColor: Theme.secondaryText; wrapMode: Text.Wrap }
        Repeater {
            model: view.viewModel.invitations
            RowLayer { width: list.width }
        }
    }
}

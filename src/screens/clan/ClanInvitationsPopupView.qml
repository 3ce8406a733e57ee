pragma ComponentBehavior: Bound
import QtQuick
import Game.clan
import Game.ui

GPopup {
    id: view
    required property ClanInvitationsPopup screen

    popup: screen
    caption: qsTr("clan_invitations")

    Column {
        id: list

        GText { width: list.width; widget: view.screen.noInvitations; text: qsTr("no_clan_invitations"); textColor: Theme.secondaryText; wrapMode: Text.Wrap }
        Repeater {
            model: view.screen.invitations
            RowLayer { width: list.width }
        }
    }
}

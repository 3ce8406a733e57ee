import QtQuick
import Game.clan
import Game.ui

/// The members at the left, everything else at the right.
Item {
    id: view
    required property ClanPanel screen

    readonly property int sideWidth: 232

    GList {
        id: members
        width: view.width - view.sideWidth - Theme.groupGap
        height: view.height - invitation.height - Theme.gap
        model: view.screen.members
        Accessible.name: qsTr("members")
    }
    Row {
        id: invitation
        y: view.height - height
        spacing: Theme.gap

        GField { width: members.width - invite.width - Theme.gap; widget: view.screen.invitedName; placeholderText: qsTr("player_name") }
        GButton { id: invite; widget: view.screen.invite; text: qsTr("invite") }
    }
    GScroll {
        x: view.width - width
        width: view.sideWidth
        height: view.height

        Column {
            id: side
            spacing: Theme.gap

            ScreenLayer { width: side.width; screen: view.screen.house }
            GText { width: side.width; widget: view.screen.credits; font: Theme.bold; wrapMode: Text.Wrap }
            GText { width: side.width; widget: view.screen.stats; font: Theme.bold; tone: Theme.info; wrapMode: Text.Wrap }
            GButton { width: side.width; widget: view.screen.claimLeadership; text: qsTr("claim_leadership") }
            GButton { width: side.width; widget: view.screen.leave; text: qsTr("leave_clan") }
        }
    }
}

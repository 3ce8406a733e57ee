pragma ComponentBehavior: Bound
import QtQuick
import Game.clan
import Game.ui

/// Members on the left, everything else on the right.
Item {
    id: view
    required property ClanPanel viewModel

    readonly property int sidebarWidth: width < 480 ? 204 : 244 ///< leaves enough width for the members' names

    GList {
        id: members
        width: view.width - view.sidebarWidth - Theme.groupGap
        height: view.height - invitation.height - Theme.gap
        model: view.viewModel.members
        Accessible.name: qsTr("members")
    }
    Row {
        id: invitation
        y: view.height - height
        spacing: Theme.gap

        GField { id: username; width: members.width - invite.width - Theme.gap; widget: view.viewModel.invitedName; placeholderText: qsTr("player_name"); replaceOnInput: true; onAccepted: selectForReplacement() }
        GButton { id: invite; widget: view.viewModel.invite; text: qsTr("invite"); onClicked: username.selectForReplacement() }
    }
    GScroll {
        id: sidebar
        x: view.width - width
        width: view.sidebarWidth
        height: view.height

        Column {
            spacing: Theme.gap

            ViewLayer { width: sidebar.availableWidth; viewModel: view.viewModel.house }
            GText { width: sidebar.availableWidth; widget: view.viewModel.credits; font: Theme.bold; wrapMode: Text.Wrap }
            GText { width: sidebar.availableWidth; widget: view.viewModel.totalLevel; font: Theme.bold; textColor: Theme.info; wrapMode: Text.Wrap }
            GButton { width: sidebar.availableWidth; widget: view.viewModel.bulletinBoard; icon.name: "quests"; text: qsTr("bulletin_board") }
            GButton { width: sidebar.availableWidth; widget: view.viewModel.fightStatistics; icon.name: "statistics"; text: qsTr("boss_statistics") }
            GButton { width: sidebar.availableWidth; widget: view.viewModel.claimLeadership; text: qsTr("claim_leadership") }
            GButton { width: sidebar.availableWidth; widget: view.viewModel.viewDeletion; kind: "danger"; text: qsTr("clan_deletion") }
            GButton { width: sidebar.availableWidth; widget: view.viewModel.leave; text: qsTr("leave_clan") }
            Grid {
                id: skills
                width: sidebar.availableWidth
                columns: 2
                spacing: Theme.gap

                Repeater {
                    model: view.viewModel.skills
                    RowLayer { width: Math.floor((skills.width + skills.spacing) / skills.columns) - skills.spacing }
                }
            }
        }
    }
}

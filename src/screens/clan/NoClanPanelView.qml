pragma ComponentBehavior: Bound
import QtQuick
import Game.clan
import Game.ui

/// Recruiting clans on the left, the other ways to join or create a clan on the right.
Item {
    id: view
    required property NoClanPanel viewModel

    component Heading: GText { font: Theme.panelTitle; Accessible.role: Accessible.Heading }

    Heading { id: heading; width: clans.width; text: qsTr("clans_that_take_members"); fontSizeMode: Text.HorizontalFit }
    Grid {
        id: topClanGrid
        y: heading.height + Theme.gap
        columns: clans.width < 270 ? 1 : 3 // three columns would truncate the names
        spacing: Theme.gap

        Repeater {
            model: view.viewModel.topClans
            RowLayer { width: Math.floor((clans.width + topClanGrid.spacing) / topClanGrid.columns) - topClanGrid.spacing }
        }
    }
    GList {
        id: clans
        y: topClanGrid.y + topClanGrid.height + Theme.gap
        width: view.width - sidebar.width - Theme.groupGap
        height: view.height - y
        model: view.viewModel.recruitingClans
        Accessible.name: heading.text
    }
    GScroll {
        id: sidebar
        x: view.width - width
        width: Math.min(260, view.width * 0.48)
        height: view.height

        Column {
            spacing: Theme.gap

            Heading { text: qsTr("join_a_clan") }
            GButton {
                width: sidebar.availableWidth
                widget: view.viewModel.invitations
                icon.name: view.viewModel.invitationIcon.visible ? "notifications" : "send"
            }
            GButton { width: sidebar.availableWidth; widget: view.viewModel.recruitmentCentre; icon.name: "search"; text: qsTr("recruitment_centre") }
            Row {
                spacing: Theme.gap

                GField { width: sidebar.availableWidth - find.width - Theme.gap; widget: view.viewModel.searchedClan; placeholderText: qsTr("clan_name") }
                GButton { id: find; widget: view.viewModel.findClan; text: qsTr("find") }
            }

            Heading { topPadding: Theme.groupGap; text: qsTr("found_a_clan") }
            GText { width: sidebar.availableWidth; text: qsTr("found_a_clan_info"); textColor: Theme.secondaryText; wrapMode: Text.Wrap }
            Flow {
                width: sidebar.availableWidth
                spacing: Theme.groupGap

                GText { widget: view.viewModel.requiredTotalLevel; textColor: Theme.info; font: Theme.bold }
                Row {
                    spacing: 6
                    GIcon { name: "gold"; size: 20; iconPalette: "gold" }
                    GText { widget: view.viewModel.creationCost; font: Theme.bold }
                }
            }
            GField { width: sidebar.availableWidth; widget: view.viewModel.clanName; placeholderText: qsTr("clan_name") }
            GButton { width: sidebar.availableWidth; widget: view.viewModel.create; kind: "main"; text: qsTr("create_clan") }
        }
    }
}

pragma ComponentBehavior: Bound
import QtQuick
import Game.clan
import Game.ui

/// Applications on the left, settings on the right.
Item {
    id: view
    required property ClanManagementPanel viewModel

    readonly property int sidebarWidth: Math.min(280, width / 2)

    Item {
        id: applications
        width: view.width - view.sidebarWidth - Theme.groupGap
        height: view.height

        GText {
            anchors { left: parent.left; leftMargin: 12; right: clearAll.left; rightMargin: Theme.gap; verticalCenter: clearAll.verticalCenter }
            fontSizeMode: Text.HorizontalFit
            text: qsTr("applications")
            font: Theme.panelTitle
            Accessible.role: Accessible.Heading
        }
        GButton { id: clearAll; anchors.right: parent.right; widget: view.viewModel.clearAll; text: qsTr("clear_all") }
        GText {
            x: 12
            y: clearAll.height + Theme.gap
            widget: view.viewModel.noApplications
            text: qsTr("no_applications")
            textColor: Theme.muted
        }
        GList {
            anchors { fill: parent; topMargin: clearAll.height + Theme.gap; bottomMargin: logs.height + Theme.gap }
            model: view.viewModel.applications
            Accessible.name: qsTr("applications")
        }
        GButton { id: logs; anchors.bottom: parent.bottom; widget: view.viewModel.viewLogs; icon.name: "quests"; text: qsTr("guild_logs") }
    }
    GScroll {
        id: sidebar
        x: view.width - width
        width: view.sidebarWidth
        height: view.height

        Column {
            spacing: Theme.gap

            ViewLayer { width: sidebar.availableWidth; viewModel: view.viewModel.settings }
            GButton { width: sidebar.availableWidth; widget: view.viewModel.claimLeadership; text: qsTr("claim_leadership") }
        }
    }
}

import QtQuick
import Game.clan
import Game.ui

Item {
    id: view
    required property ClanManagementPanel screen

    GText {
        anchors { left: parent.left; leftMargin: 12; verticalCenter: clearAll.verticalCenter }
        text: qsTr("applications")
        font: Theme.panelTitle
        Accessible.role: Accessible.Heading
    }
    GButton { id: clearAll; anchors.right: parent.right; widget: view.screen.clearAll; text: qsTr("clear_all") }
    GText {
        x: 12
        y: clearAll.height + Theme.gap
        widget: view.screen.noApplications
        text: qsTr("no_applications")
        tone: Theme.muted
    }
    GList {
        anchors { fill: parent; topMargin: clearAll.height + Theme.gap; bottomMargin: foot.height + Theme.gap }
        model: view.screen.applications
        Accessible.name: qsTr("applications")
    }
    Row {
        id: foot
        anchors.bottom: parent.bottom
        spacing: Theme.gap

        GButton { widget: view.screen.viewLogs; icon.name: "quests"; text: qsTr("guild_logs") }
        GButton { widget: view.screen.claimLeadership; text: qsTr("claim_leadership") }
    }
}

import QtQuick
import Game.clanevents
import Game.ui

Item {
    id: view
    required property GuildEventPartyView viewModel

    Column {
        id: heading
        x: 12
        width: parent.width - 24 - (toggle.visible ? toggle.width + Theme.groupGap : 0)
        spacing: 4

        GText { width: parent.width; text: view.viewModel.title.text; font: Theme.title; wrapMode: Text.Wrap }
        GText { width: parent.width; text: view.viewModel.description.text; font: Theme.small; textColor: Theme.secondaryText; wrapMode: Text.Wrap }
    }
    GToggle { id: toggle; anchors { right: parent.right; rightMargin: 12 } widget: view.viewModel.autoStart; text: qsTr("auto_start") }
    ViewLayer {
        anchors { fill: parent; topMargin: Math.max(heading.height, toggle.height) + Theme.gap; bottomMargin: actions.height + Theme.gap }
        viewModel: view.viewModel.members
    }
    Row {
        id: actions
        anchors { right: parent.right; bottom: parent.bottom; bottomMargin: 4 }
        spacing: Theme.gap

        GButton { widget: view.viewModel.leaveEvent; text: qsTr("leave_party") }
        GButton { widget: view.viewModel.inviteClan; text: qsTr("invite_clan") }
        GButton { widget: view.viewModel.startEvent; kind: "main"; height: 44; text: qsTr("start_event") }
    }
}

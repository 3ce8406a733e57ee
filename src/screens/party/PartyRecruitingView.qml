import QtQuick
import Game.party
import Game.ui

Column {
    id: view
    required property PartyRecruiting viewModel

    readonly property real halfWidth: (width - spacing) / 2

    spacing: Theme.gap

    Row {
        spacing: view.spacing

        GField {
            id: username
            width: view.width - invite.width - view.spacing
            widget: view.viewModel.username
            placeholderText: qsTr("player_name")
            replaceOnInput: true
            onAccepted: selectForReplacement()
        }
        GButton {
            id: invite
            widget: view.viewModel.invite
            text: qsTr("invite")
            kind: view.width < 200 ? "icon" : "plain" // Leaves more space for the name on a small phone.
            icon.name: kind === "icon" ? "send" : ""
            onClicked: username.selectForReplacement()
        }
    }
    GButton { width: view.width; widget: view.viewModel.inviteClan; text: qsTr("invite_clan") }
    Row {
        spacing: view.spacing

        GButton { width: view.halfWidth; widget: view.viewModel.openLobby; text: qsTr("open_to_all") }
        GButton { width: view.halfWidth; widget: view.viewModel.applications; text: qsTr("group_applications") }
    }
}

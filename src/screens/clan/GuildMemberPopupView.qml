pragma ComponentBehavior: Bound
import QtQuick
import Game.clan
import Game.ui

GPopup {
    id: view
    required property GuildMemberPopup viewModel

    popup: viewModel
    frameWidth: 760
    title: viewModel.name
    footer: Flow {
        spacing: Theme.gap

        GButton { widget: view.viewModel.message; icon.name: "chat"; text: qsTr("whisper") }
        GButton { widget: view.viewModel.promote; text: qsTr("promote") }
        GButton { widget: view.viewModel.demote; text: qsTr("demote") }
        GButton { widget: view.viewModel.toggleVaultAccess }
        GButton { widget: view.viewModel.kick; text: qsTr("kick"); kind: "danger" }
    }

    component DetailText: GText { width: Math.floor((content.width - Theme.groupGap) / 2); wrapMode: Text.Wrap }

    Column {
        id: content
        spacing: Theme.groupGap

        Flow {
            width: content.width
            spacing: Theme.gap

            DetailText { widget: view.viewModel.currentTask; font: Theme.bold }
            DetailText { widget: view.viewModel.rank }
            DetailText { widget: view.viewModel.vaultAccess }
            DetailText { widget: view.viewModel.joinDate }
            DetailText { widget: view.viewModel.credits }
            DetailText { widget: view.viewModel.lastOnline; font: Theme.bold }
            DetailText { widget: view.viewModel.taskAtLogout }
        }
        ViewLayer { width: content.width; viewModel: view.viewModel.player }
    }
}

pragma ComponentBehavior: Bound
import QtQuick
import Game.clan
import Game.ui

GPopup {
    id: view
    required property GuildMemberPopup screen

    popup: screen
    frameWidth: 760
    title: screen.name
    footer: Flow {
        spacing: Theme.gap

        GButton { widget: view.screen.message; icon.name: "chat"; text: qsTr("whisper") }
        GButton { widget: view.screen.promote; text: qsTr("promote") }
        GButton { widget: view.screen.demote; text: qsTr("demote") }
        GButton { widget: view.screen.toggleVaultAccess }
        GButton { widget: view.screen.kick; text: qsTr("kick"); kind: "danger" }
    }

    component DetailText: GText { width: Math.floor((content.width - Theme.groupGap) / 2); wrapMode: Text.Wrap }

    Column {
        id: content
        spacing: Theme.groupGap

        Flow {
            width: content.width
            spacing: Theme.gap

            DetailText { widget: view.screen.currentTask; font: Theme.bold }
            DetailText { widget: view.screen.rank }
            DetailText { widget: view.screen.vaultAccess }
            DetailText { widget: view.screen.joinDate }
            DetailText { widget: view.screen.credits }
            DetailText { widget: view.screen.lastOnline; font: Theme.bold }
            DetailText { widget: view.screen.taskAtLogout }
        }
        ScreenLayer { width: content.width; screen: view.screen.player }
    }
}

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
    foot: Flow {
        spacing: Theme.gap

        GButton { widget: view.screen.message; icon.name: "chat"; text: qsTr("whisper") }
        GButton { widget: view.screen.promote; text: qsTr("promote") }
        GButton { widget: view.screen.demote; text: qsTr("demote") }
        GButton { widget: view.screen.toggleVaultAccess }
        GButton { widget: view.screen.kick; text: qsTr("kick"); kind: "danger" }
    }

    component Fact: GText { width: Math.floor((content.width - Theme.groupGap) / 2); wrapMode: Text.Wrap }

    Column {
        id: content
        spacing: Theme.groupGap

        Flow {
            width: content.width
            spacing: Theme.gap

            Fact { widget: view.screen.currentTask; font: Theme.bold }
            Fact { widget: view.screen.rank }
            Fact { widget: view.screen.vaultAccess }
            Fact { widget: view.screen.joinDate }
            Fact { widget: view.screen.credits }
            Fact { widget: view.screen.lastOnline; font: Theme.bold }
            Fact { widget: view.screen.taskAtLogout }
        }
        ScreenLayer { width: content.width; screen: view.screen.player }
    }
}

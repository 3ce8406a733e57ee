import QtQuick
import Game.clan
import Game.ui

GScroll {
    id: view
    required property NoClanPanel screen

    Column {
        id: all
        padding: 8
        spacing: Theme.groupGap

        readonly property int inside: width - 2 * padding

        GText { width: all.inside; text: qsTr("found_a_clan"); font: Theme.panelTitle; Accessible.role: Accessible.Heading }
        GText { width: all.inside; text: qsTr("found_a_clan_info"); tone: Theme.soft; wrapMode: Text.Wrap }
        Row {
            spacing: 24

            GText { widget: view.screen.totalLevel; tone: Theme.info; font: Theme.bold }
            Row {
                spacing: 6
                GIcon { name: "gold"; size: 20; pigment: "gold" }
                GText { widget: view.screen.cost; font: Theme.bold }
            }
        }
        Row {
            spacing: Theme.gap

            GField { width: Math.min(320, all.inside - create.width - Theme.gap); widget: view.screen.clanName; placeholderText: qsTr("clan_name") }
            GButton { id: create; height: 44; widget: view.screen.create; kind: "main"; text: qsTr("create_clan") }
        }

        Rectangle { width: all.inside; height: 1; color: Theme.offLine }

        GText { width: all.inside; text: qsTr("join_a_clan"); font: Theme.panelTitle; Accessible.role: Accessible.Heading }
        GButton {
            widget: view.screen.invitations
            icon.name: view.screen.bell.visible ? "notifications" : "send"
        }
    }
}

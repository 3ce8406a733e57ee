import QtQuick
import Game.clan
import Game.ui

GPanel {
    id: view
    required property GuildHouse screen

    implicitHeight: content.height + 24

    Column {
        id: content
        x: 12
        y: 12
        width: parent.width - 24
        spacing: Theme.gap

        Row {
            spacing: 12

            GIcon { id: picture; widget: view.screen.picture; size: 52 }
            Column {
                anchors.verticalCenter: parent.verticalCenter
                width: content.width - (picture.visible ? picture.width + 12 : 0)

                GText { width: parent.width; widget: view.screen.title; font: Theme.bold; wrapMode: Text.Wrap }
                GText { width: parent.width; widget: view.screen.boost; font: Theme.note; textColor: Theme.success; wrapMode: Text.Wrap }
                VaultSpace { widget: view.screen.vaultSpace; font: Theme.note; textColor: Theme.muted }
            }
        }
        GButton { width: content.width; widget: view.screen.upgrade; text: qsTr("clan_houses") }
    }
}

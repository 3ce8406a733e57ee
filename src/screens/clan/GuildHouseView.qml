import QtQuick
import Game.clan
import Game.ui

GPanel {
    id: view
    required property GuildHouse viewModel

    implicitHeight: content.height + 24

    Column {
        id: content
        x: 12
        y: 12
        width: parent.width - 24
        spacing: Theme.gap

        Row {
            spacing: 12

            GIcon { id: picture; widget: view.viewModel.picture; size: 52 }
            Column {
                anchors.verticalCenter: parent.verticalCenter
                width: content.width - (picture.visible ? picture.width + 12 : 0)

                GText { width: parent.width; widget: view.viewModel.title; font: Theme.bold; wrapMode: Text.Wrap }
                GText { width: parent.width; widget: view.viewModel.boost; font: Theme.note; textColor: Theme.success; wrapMode: Text.Wrap }
                VaultSpace { widget: view.viewModel.vaultSpace; font: Theme.note; textColor: Theme.muted }
            }
        }
        GButton { width: content.width; widget: view.viewModel.upgrade; text: qsTr("clan_houses") }
    }
}

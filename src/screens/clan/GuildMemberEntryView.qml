import QtQuick
import Game.clan
import Game.ui

GMemberRow {
    id: view
    required property GuildMemberEntry viewModel

    widget: viewModel.button
    marked: viewModel.marked
    status: Theme.phone ? "" : viewModel.status.text // phones need the width for the names

    Accessible.name: Theme.accessibleName([text, viewModel.status.text])

    GIcon { visible: view.viewModel.ironman.visible; name: "ironman"; size: 20; color: Theme.muted; GHint { text: qsTr("ironman") } }
    GIcon { visible: view.viewModel.vaultAccess.visible; name: "vault_access"; size: 20; color: Theme.muted; GHint { text: qsTr("vault_access") } }
}

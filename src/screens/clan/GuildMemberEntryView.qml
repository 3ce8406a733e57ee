import QtQuick
import Game.clan
import Game.ui

GMemberRow {
    id: view
    required property GuildMemberEntry screen

    widget: screen.button
    marked: screen.marked
    status: Theme.phone ? "" : screen.status.text // phones need the width for the names

    Accessible.name: Theme.accessibleName([text, screen.status.text])

    GIcon { visible: view.screen.ironman.visible; name: "ironman"; size: 20; color: Theme.muted; GHint { text: qsTr("ironman") } }
    GIcon { visible: view.screen.vaultAccess.visible; name: "vault_access"; size: 20; color: Theme.muted; GHint { text: qsTr("vault_access") } }
}

import QtQuick
import Game.clan
import Game.ui

GTile {
    id: view
    required property GuildHouseEntry screen

    implicitWidth: 220
    widget: screen.button
    picture: screen.picture.icon
    owned: screen.owned.visible ? qsTr("clan_owns_this_house") : ""
    lockReason: screen.locked.visible ? qsTr("clan_house_locked") : ""
    note: screen.boost.visible ? Theme.plainText(screen.boost.text) : ""

    GText { width: parent.width; widget: view.screen.vaultSpace; font: Theme.note; textColor: Theme.muted }
}

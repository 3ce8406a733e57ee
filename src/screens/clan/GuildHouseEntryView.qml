import QtQuick
import Game.clan
import Game.ui

GTile {
    id: view
    required property GuildHouseEntry viewModel

    implicitWidth: 220
    widget: viewModel.button
    picture: viewModel.picture.icon
    owned: viewModel.owned.visible ? qsTr("clan_owns_this_house") : ""
    lockReason: viewModel.locked.visible ? qsTr("clan_house_locked") : ""
    note: viewModel.boost.visible ? Theme.plainText(viewModel.boost.text) : ""

    GText { width: parent.width; widget: view.viewModel.vaultSpace; font: Theme.note; textColor: Theme.muted }
}

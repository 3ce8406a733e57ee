import QtQuick
import Game.clan
import Game.ui

GRow {
    required property GuildLogPlayerEntry viewModel

    widget: viewModel.button
    selected: viewModel.button.value > 0
}

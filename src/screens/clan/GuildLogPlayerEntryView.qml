import QtQuick
import Game.clan
import Game.ui

GRow {
    required property GuildLogPlayerEntry screen

    widget: screen.button
    selected: screen.button.value > 0
}

import QtQuick
import Game.clan
import Game.ui

GRow {
    id: view
    required property GuildApplicationInstance screen

    widget: screen.button
    value: screen.totalLevel.visible ? Theme.plain(screen.totalLevel.text) : ""
    note: screen.message.text
    wrapped: true
}

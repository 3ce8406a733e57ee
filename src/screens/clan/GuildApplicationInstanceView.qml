import QtQuick
import Game.clan
import Game.ui

GRow {
    id: view
    required property GuildApplicationInstance screen

    readonly property bool narrow: width < 300 ///< shows the level above the message
    readonly property string level: screen.totalLevel.visible ? Theme.plainText(screen.totalLevel.text) : ""

    widget: screen.button
    value: narrow ? "" : level
    note: (narrow && level ? level + "\n" : "") + screen.message.text
}

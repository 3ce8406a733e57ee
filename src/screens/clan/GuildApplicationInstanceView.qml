import QtQuick
import Game.clan
import Game.ui

GRow {
    id: view
    required property GuildApplicationInstance viewModel

    readonly property bool narrow: width < 300 ///< shows the level above the message
    readonly property string level: viewModel.totalLevel.visible ? Theme.plainText(viewModel.totalLevel.text) : ""

    widget: viewModel.button
    value: narrow ? "" : level
    note: (narrow && level ? level + "\n" : "") + viewModel.message.text
}

pragma ComponentBehavior: Bound
import QtQuick
import Game.chat
import Game.ui

GPopup {
    id: view
    required property ChatCommandsPopup viewModel

    popup: viewModel
    caption: qsTr("chat_commands")

    Column {
        id: list
        spacing: Theme.groupGap

        Repeater {
            model: [
                { command: "/pm " + qsTr("chat_command_name_and_text"), purpose: qsTr("chat_command_whisper") },
                { command: "/dm " + qsTr("chat_command_name_and_text"), purpose: qsTr("chat_command_whisper_too") },
                { command: "/block " + qsTr("chat_command_name"), purpose: qsTr("chat_command_block") },
                { command: "/unblock " + qsTr("chat_command_name"), purpose: qsTr("chat_command_unblock") },
                { command: "/commands", purpose: qsTr("chat_command_commands") }
            ]

            Column {
                id: entry
                required property var modelData

                width: list.width

                GText { width: parent.width; text: entry.modelData.command; font: Theme.bold; textColor: Theme.accentText }
                GText { width: parent.width; text: entry.modelData.purpose; textColor: Theme.secondaryText; wrapMode: Text.Wrap }
            }
        }
    }
}

pragma ComponentBehavior: Bound
import QtQuick
import Game.chat
import Game.ui

GScroll {
    id: view
    required property SettingsPopupChatTab viewModel

    Item {
        implicitHeight: list.implicitHeight + 2 * list.y

        Column {
            id: list
            x: 6
            y: Theme.groupGap
            width: parent.width - 24
            spacing: 4

            GToggle { widget: view.viewModel.profanityFilter; text: qsTr("hide_bad_words") }
            Repeater {
                model: view.viewModel.channels
                RowLayer { width: list.width }
            }
        }
    }
}

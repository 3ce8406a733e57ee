pragma ComponentBehavior: Bound
import QtQuick
import Game.chat
import Game.ui

GScroll {
    id: view
    required property SettingsPopupChatTab screen

    Item {
        implicitHeight: list.implicitHeight + 2 * list.y

        Column {
            id: list
            x: 6
            y: Theme.groupGap
            width: parent.width - 24
            spacing: 4

            GToggle { widget: view.screen.profanityFilter; text: qsTr("hide_bad_words") }
            Repeater {
                model: view.screen.channels
                RowLayer { width: list.width }
            }
        }
    }
}

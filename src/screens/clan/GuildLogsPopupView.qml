import QtQuick
import Game.clan
import Game.ui

GPopup {
    id: view
    required property GuildLogsPopup screen

    popup: screen
    frameWidth: 760
    title: screen.title

    Item {
        implicitHeight: Math.min(view.maxContentHeight, 500)

        GList {
            id: filters
            width: 200
            height: parent.height
            model: view.screen.filters
            Accessible.name: qsTr("members")
        }
        GList {
            x: filters.width + Theme.groupGap
            width: parent.width - x
            height: parent.height
            model: view.screen.lines
            Accessible.name: view.screen.title.text
        }
    }
}

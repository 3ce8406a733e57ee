pragma ComponentBehavior: Bound
import QtQuick
import Game.raids
import Game.ui

GPopup {
    id: view
    required property RaidTaskSelectionPopup screen

    popup: screen
    title: screen.title
    frameWidth: 760

    Column {
        id: content
        spacing: Theme.groupGap

        GText { width: parent.width; widget: view.screen.milestones; tone: Theme.soft; wrapMode: Text.Wrap }
        Grid {
            id: entries
            width: parent.width
            columns: 3
            spacing: 10

            Repeater {
                model: view.screen.entries
                RowLayer { width: Math.floor((entries.width + entries.spacing) / 3) - entries.spacing }
            }
        }
    }
}

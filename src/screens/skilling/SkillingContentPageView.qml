pragma ComponentBehavior: Bound
import QtQuick
import Game.skilling
import Game.ui

GPage {
    id: view
    required property SkillingContentPage screen

    page: screen
    header { level: view.screen.level.text; experience: view.screen.experience.text; progress: view.screen.progress }

    Repeater {
        model: view.screen.taskPanels

        RowLayer {
            anchors { fill: parent; topMargin: -Theme.gap } // the grid brings a gap of its own
        }
    }
}

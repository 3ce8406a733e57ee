pragma ComponentBehavior: Bound
import QtQuick
import Game.skilling
import Game.ui

GPage {
    id: view
    required property SkillingContentPage screen

    page: screen
    emptyHeight: panels.emptyHeight
    header { level: view.screen.level.text; experience: view.screen.experience.text; progress: view.screen.progress }

    Rectangle {
        parent: view.header
        anchors { right: parent.right; rightMargin: 10; top: parent.top; topMargin: 10 }
        width: buttons.width
        height: buttons.height
        radius: Theme.radius
        color: Qt.alpha(Theme.topBar, 0.85)

        Row {
            id: buttons
            GButton { widget: view.screen.statistics; kind: "icon"; icon.name: "progression" }
            GButton { widget: view.screen.boosts; kind: "icon"; icon.name: "upgrade" }
        }
    }
    GTabPanels {
        id: panels
        anchors { fill: parent; topMargin: -Theme.gap } // The grid has a margin of its own.
        model: view.screen.taskPanels
    }
}

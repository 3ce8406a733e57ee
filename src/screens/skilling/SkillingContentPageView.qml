pragma ComponentBehavior: Bound
import QtQuick
import Game.skilling
import Game.ui

GPage {
    id: view
    required property SkillingContentPage viewModel

    page: viewModel
    emptyHeight: panels.emptyHeight
    header { level: view.viewModel.level.text; experience: view.viewModel.experience.text; progress: view.viewModel.progress }

    Rectangle {
        parent: view.header
        anchors { right: parent.right; rightMargin: 10; top: parent.top; topMargin: 10 }
        width: buttons.width
        height: buttons.height
        radius: Theme.radius
        color: Qt.alpha(Theme.topBar, 0.85)

        Row {
            id: buttons
            GButton { widget: view.viewModel.statistics; kind: "icon"; icon.name: "progression" }
            GButton { widget: view.viewModel.boosts; kind: "icon"; icon.name: "upgrade" }
        }
    }
    GTabPanels {
        id: panels
        anchors { fill: parent; topMargin: -Theme.gap } // The grid has a margin of its own.
        model: view.viewModel.taskPanels
    }
}

import QtQuick
import Game.raids
import Game.ui

Item {
    id: view
    required property Raid2SummaryPlayerEntry viewModel

    implicitHeight: 60

    GText { anchors.verticalCenter: parent.verticalCenter; width: parent.width * 0.42; widget: view.viewModel.name; font: Theme.bold }
    GText { x: parent.width * 0.44; width: parent.width * 0.4; anchors.verticalCenter: parent.verticalCenter; widget: view.viewModel.contribution; textColor: Theme.info }
    ViewLayer { anchors { right: parent.right; verticalCenter: parent.verticalCenter } width: 52; height: 52; viewModel: view.viewModel.loot }
    GLine { y: parent.height - 1; width: parent.width; height: 1; color: Theme.disabledLine }
}

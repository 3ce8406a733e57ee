import QtQuick
import Game.raids
import Game.ui

Item {
    id: view
    required property Raid2SummaryPlayerEntry screen

    implicitHeight: 60

    GText { anchors.verticalCenter: parent.verticalCenter; width: parent.width * 0.42; widget: view.screen.name; font: Theme.bold }
    GText { x: parent.width * 0.44; width: parent.width * 0.4; anchors.verticalCenter: parent.verticalCenter; widget: view.screen.contribution; textColor: Theme.info }
    ScreenLayer { anchors { right: parent.right; verticalCenter: parent.verticalCenter } width: 52; height: 52; screen: view.screen.loot }
    GLine { y: parent.height - 1; width: parent.width; height: 1; color: Theme.disabledLine }
}

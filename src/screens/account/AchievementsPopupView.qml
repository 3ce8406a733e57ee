pragma ComponentBehavior: Bound
import QtQuick
import Game.account
import Game.ui

GPopup {
    id: view
    required property AchievementsPopup screen

    popup: screen
    caption: qsTr("achievements")

    Column {
        id: list

        GText { width: list.width; bottomPadding: Theme.gap; widget: view.screen.count; textColor: Theme.secondaryText }
        Repeater {
            model: view.screen.achievements
            RowLayer { width: list.width }
        }
    }
}

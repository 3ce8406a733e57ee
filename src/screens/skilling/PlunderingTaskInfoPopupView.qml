pragma ComponentBehavior: Bound
import QtQuick
import Game.skilling
import Game.ui

GPopup {
    id: view
    required property PlunderingTaskInfoPopup screen

    popup: screen
    frameWidth: 372
    caption: qsTr("plundering_run")

    Column {
        id: list
        spacing: Theme.gap

        GText { width: list.width; widget: view.screen.successfulPlunders; textColor: Theme.success }
        GText { width: list.width; widget: view.screen.failedPlunders; textColor: Theme.danger }
        GText { width: list.width; widget: view.screen.experienceGained; textColor: Theme.info }
        GText { width: list.width; widget: view.screen.duration; textColor: Theme.secondaryText }
        Column {
            width: list.width

            Repeater {
                model: view.screen.loot
                RowLayer { width: list.width }
            }
        }
    }
}

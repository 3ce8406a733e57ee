pragma ComponentBehavior: Bound
import QtQuick
import Game.skilling
import Game.ui

GPopup {
    id: view
    required property PlunderingTaskInfoPopup viewModel

    popup: viewModel
    frameWidth: 372
    caption: qsTr("plundering_run")

    Column {
        id: list
        spacing: Theme.gap

        GText { width: list.width; widget: view.viewModel.successfulPlunders; textColor: Theme.success }
        GText { width: list.width; widget: view.viewModel.failedPlunders; textColor: Theme.danger }
        GText { width: list.width; widget: view.viewModel.experienceGained; textColor: Theme.info }
        GText { width: list.width; widget: view.viewModel.duration; textColor: Theme.secondaryText }
        Column {
            width: list.width

            Repeater {
                model: view.viewModel.loot
                RowLayer { width: list.width }
            }
        }
    }
}

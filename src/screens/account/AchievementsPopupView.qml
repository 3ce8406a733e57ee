pragma ComponentBehavior: Bound
import QtQuick
import Game.account
import Game.ui

GPopup {
    id: view
    required property AchievementsPopup viewModel

    popup: viewModel
    caption: qsTr("achievements")

    Column {
        id: list

        GText { width: list.width; bottomPadding: Theme.gap; widget: view.viewModel.count; textColor: Theme.secondaryText }
        Repeater {
            model: view.viewModel.achievements
            RowLayer { width: list.width }
        }
    }
}

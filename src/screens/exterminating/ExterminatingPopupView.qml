pragma ComponentBehavior: Bound
import QtQuick
import Game.exterminating
import Game.ui

GPopup {
    id: view
    required property ExterminatingPopup viewModel

    popup: viewModel
    caption: qsTr("exterminating_shop")
    frameWidth: 760

    Column {
        id: list
        spacing: Theme.gap

        GText { width: parent.width; widget: view.viewModel.points; font: Theme.bold; textColor: Theme.info }
        Repeater {
            model: view.viewModel.unlocks
            RowLayer { width: list.width }
        }
    }
}

pragma ComponentBehavior: Bound
import QtQuick
import Game.loadouts
import Game.ui

GPopup {
    id: view
    required property LoadoutsTaskConfigurationPopup viewModel

    popup: viewModel
    frameWidth: 960
    caption: qsTr("loadouts_by_task")

    Column {
        id: column
        spacing: Theme.gap

        GText {
            width: parent.width
            text: qsTr("how_loadouts_change_by_task")
            textColor: Theme.muted
            wrapMode: Text.Wrap
        }
        Grid {
            columns: 2
            columnSpacing: 32
            rowSpacing: 4
            flow: Grid.TopToBottom
            rows: 8

            Repeater {
                model: view.viewModel.entries
                RowLayer { width: (column.width - 32) / 2; height: 46 }
            }
        }
    }
}

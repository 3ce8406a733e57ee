pragma ComponentBehavior: Bound

import QtQuick
import Game.ui
import Game.lobby

Column {
    id: view
    required property LobbyProfileManager viewModel

    spacing: Theme.gap
    Component.onCompleted: viewModel.panel.setView(view)

    GText { width: view.width; text: qsTr("played_on_this_device"); font: Theme.smallBold; color: Theme.muted }
    Grid {
        id: grid
        columns: entries.count > 1 ? 2 : 1
        columnSpacing: 12
        rowSpacing: Theme.gap

        Repeater {
            id: entries
            model: view.viewModel.entries

            RowLayer {
                width: (view.width + grid.columnSpacing) / grid.columns - grid.columnSpacing
            }
        }
    }
}

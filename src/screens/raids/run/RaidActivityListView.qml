pragma ComponentBehavior: Bound
import QtQuick
import Game.raids
import Game.ui

Item {
    id: view
    required property RaidActivityList viewModel

    readonly property int columns: width > 640 ? 4 : 3 ///< Keeps the tiles wide enough for their names.
    readonly property int gap: 10
    readonly property int tileHeight: 150

    implicitHeight: Math.ceil(tiles.count / columns) * (tileHeight + gap) - gap

    Grid {
        columns: view.columns
        spacing: view.gap

        Repeater {
            id: tiles
            model: view.viewModel.activities

            RowLayer {
                width: Math.min(240, Math.floor((view.width + view.gap) / view.columns) - view.gap)
                height: view.tileHeight
            }
        }
    }
}

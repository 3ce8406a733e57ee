pragma ComponentBehavior: Bound
import QtQuick
import Game.player
import Game.ui

GPage {
    id: view
    required property HomePage screen

    page: screen

    GScroll {
        anchors.fill: parent

        Grid {
            id: grid
            columns: 4
            spacing: Theme.gap
            padding: 4

            Repeater {
                model: view.screen.skills
                RowLayer {
                    width: Math.floor((grid.width - 2 * grid.padding + grid.spacing) / grid.columns) - grid.spacing
                    height: 95
                }
            }
        }
    }
}

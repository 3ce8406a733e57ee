pragma ComponentBehavior: Bound
import QtQuick
import Game.player
import Game.ui

Item {
    id: view
    required property ProgressDrops screen

    readonly property int lane: 104

    // The item and the first experience rise side by side below the middle of the page.
    Row {
        x: Math.round(view.width * 0.435) - view.lane
        y: view.height - height

        ScreenLayer { screen: view.screen.itemEntry; width: view.lane; height: 96 }
        Repeater {
            model: view.screen.expEntries
            RowLayer { width: view.lane; height: 96 }
        }
    }
}

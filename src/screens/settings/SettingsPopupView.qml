pragma ComponentBehavior: Bound
import QtQuick
import Game.settings
import Game.ui

GPopup {
    id: view
    required property SettingsPopup screen

    popup: screen
    caption: qsTr("settings")
    frameWidth: 760

    Item {
        id: body
        implicitHeight: Math.min(view.room, 440) // the same for every tab, or the window would jump

        ScreenLayer { id: strip; screen: view.screen.tabs; width: body.width; height: 41 }
        Repeater {
            model: view.screen.panels
            // With room for focus rings at the left, and for the scroll bar at the right.
            RowLayer { x: -6; y: strip.height; width: body.width + 24; height: body.height - y }
        }
    }
}

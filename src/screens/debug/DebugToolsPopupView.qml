pragma ComponentBehavior: Bound
import QtQuick
import Game.debug
import Game.ui

GPopup {
    id: view
    required property DebugToolsPopup screen

    popup: screen
    caption: qsTr("debug_tools")
    frameWidth: 760

    Item {
        id: body
        // Every tab has the same height, so that the window does not change its size.
        implicitHeight: Math.min(view.maxContentHeight, 520)

        ScreenLayer { id: strip; screen: view.screen.tabs; width: body.width; height: 41 }
        Repeater {
            model: [view.screen.logs, view.screen.items, view.screen.skills, view.screen.upgrades, view.screen.account, view.screen.quests]
            ScreenLayer {
                required property Screen modelData
                screen: modelData
                y: strip.height + Theme.gap
                width: body.width
                height: body.height - y
            }
        }
    }
}

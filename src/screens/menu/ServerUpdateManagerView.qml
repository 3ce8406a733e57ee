import QtQuick
import Game.menu
import Game.ui

/// A small sign at the upper edge, where neither a page nor a fight nor a popup has a control. It takes no press.
Item {
    id: view
    required property ServerUpdateManager screen

    readonly property bool inLobby: !screen.frame
    readonly property bool framed: !inLobby && screen.frame.visible ///< a fight has the whole window
    readonly property bool onLogo: framed && !Theme.phone
    readonly property bool onCard: Theme.phone && !inLobby && !framed ///< of the player, below his bars: a phone has no free edge

    Rectangle {
        visible: view.screen.panel.visible
        x: view.onCard ? 28 : Theme.phone && !view.inLobby ? 716 - width : 10
        y: view.onCard ? 118 : Theme.phone ? 0 : view.onLogo ? 12 : 2
        width: Math.max(line.width + 16, view.onLogo ? 156 : 0)
        height: view.onLogo ? 32 : 22
        radius: height / 2
        color: Theme.deep
        border { width: 1; color: Theme.warning }

        Row {
            id: line
            anchors.centerIn: parent
            spacing: 6

            GIcon { anchors.verticalCenter: parent.verticalCenter; name: "stopwatch"; size: 16; color: Theme.warning }
            GText { anchors.verticalCenter: parent.verticalCenter; widget: view.screen.time; font: Theme.noteBold }
        }
    }
}

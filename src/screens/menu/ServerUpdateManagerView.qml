import QtQuick
import Game.menu
import Game.ui

/// A small sign at the upper edge, where neither a page nor a fight nor a popup has a control. It takes no press.
Item {
    id: view
    required property ServerUpdateManager screen

    readonly property bool phone: height < 500
    readonly property bool framed: screen.frame.visible ///< a fight has the whole window

    Rectangle {
        visible: view.screen.panel.visible
        x: !view.phone ? 16 : (view.framed ? 716 : 312) - width
        y: view.phone ? 12 : view.framed ? 17 : 2
        width: line.width + 16
        height: 22
        radius: 11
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

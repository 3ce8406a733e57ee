import QtQuick
import Game.player
import Game.ui

/// The way that a gain floats up, from below its lower edge to its upper one.
Item {
    id: view
    required property ReceivedEntry screen

    readonly property Widget body: screen.body
    property real risen: body.value
    property real alpha: body.alpha

    Behavior on risen {
        enabled: view.body.visible
        NumberAnimation { duration: view.body.seconds * 1000; easing.type: Easing.OutCubic }
    }
    Behavior on alpha {
        enabled: view.body.visible
        NumberAnimation { duration: view.body.seconds * 1000; easing.type: Easing.InCubic }
    }

    GPlank {
        visible: view.body.visible
        x: Math.round((view.width - width) / 2)
        y: Math.round(view.height * (1 - view.risen))
        width: line.width + 24
        height: 40
        face: Theme.deep
        edge: Theme.control
        edgeWidth: 1
        radius: Theme.tileRadius
        depth: 0
        gloss: false
        opacity: Math.round(view.alpha * 20) / 20 // each step draws a frame, and gains come for hours

        Row {
            id: line
            anchors.centerIn: parent
            spacing: 6

            GIcon { widget: view.screen.icon; size: 28 }
            GText { anchors.verticalCenter: parent.verticalCenter; widget: view.screen.amount; text: "+" + own; font: Theme.strong }
        }
    }
}

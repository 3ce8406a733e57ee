import QtQuick
import Game.ui

Item {
    id: view
    required property GameBackgroundManager screen

    GBackdrop {
        anchors.fill: parent
        name: view.screen.image.icon
    }
    CustomGraphicsManager { anchors.fill: parent }
    Rectangle {
        anchors.fill: parent
        color: "black"
        opacity: 1 - Math.min(1, view.screen.image.value)
        Behavior on opacity { NumberAnimation { duration: view.screen.image.seconds * 1000 } }
    }
}

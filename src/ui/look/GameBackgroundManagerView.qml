import QtQuick
import Game.ui

Item {
    id: view
    required property GameBackgroundManager viewModel

    GBackdrop {
        anchors.fill: parent
        name: view.viewModel.image.icon
    }
    CustomGraphicsManager { anchors.fill: parent }
    Rectangle {
        anchors.fill: parent
        color: "black"
        opacity: 1 - Math.min(1, view.viewModel.image.value)
        Behavior on opacity { NumberAnimation { duration: view.viewModel.image.animationSeconds * 1000 } }
    }
}

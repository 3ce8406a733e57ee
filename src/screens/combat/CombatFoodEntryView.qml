import QtQuick
import Game.combat
import Game.ui

GSlot {
    id: view
    required property CombatFoodEntry viewModel

    widget: viewModel.slot
    onHoveredChanged: viewModel.showDetails(hovered)

    GText {
        anchors.horizontalCenter: parent.horizontalCenter
        y: view.height / 2 - 8 // the start of its animation
        z: 1
        text: qsTr("meal_queued")
        font: Theme.noteBold
        style: Text.Outline
        styleColor: Theme.darkest
        visible: opacity > 0
        Component.onCompleted: view.viewModel.queuedText.setView(this)
        readAloud: false
    }
}

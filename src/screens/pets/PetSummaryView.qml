import QtQuick
import Game.pets
import Game.ui

Item {
    id: view
    required property PetSummary viewModel

    implicitHeight: 64

    GSlot {
        id: picture
        width: 60
        height: 60
        icon.name: view.viewModel.pet.icon
        hoverEnabled: false
        focusPolicy: Qt.NoFocus
        Accessible.ignored: true
    }
    GText {
        id: name
        anchors { left: picture.right; leftMargin: 12; right: parent.right }
        y: Theme.lineHeight > 1 ? 2 : -3 // Languages with tall letters need more space at the top.
        widget: view.viewModel.pet
        font: Theme.largeBold
        fontSizeMode: Text.HorizontalFit
    }
    GText {
        id: level
        anchors { right: parent.right; baseline: progress.baseline }
        widget: view.viewModel.level
        font: Theme.bold
        textColor: Theme.info
    }
    GText {
        id: progress
        anchors { left: name.left; right: level.left; rightMargin: Theme.gap }
        y: 25
        text: view.viewModel.progress.text.replace("/", " / ")
        font: Theme.note
        color: Theme.muted
    }
    GBar {
        anchors { left: name.left; right: parent.right }
        y: 46
        kind: "experience"
        value: view.viewModel.progress.value
        Accessible.ignored: true
    }
}

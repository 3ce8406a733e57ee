import QtQuick
import Game.clanevents
import Game.ui

Item {
    id: view
    required property ClanEventPlayer viewModel

    implicitHeight: 62

    // An opaque background, so that the panel behind it is not redrawn with each step of the progress bar.
    Rectangle { anchors.fill: parent; color: Theme.panel }
    Item {
        id: content
        width: parent.width
        height: parent.height
        Component.onCompleted: view.viewModel.nameRow.setView(content)

        GLine { width: parent.width; height: 1; y: parent.height - 1; color: Theme.disabledLine }
        GText { x: 12; y: 6; width: values.x - x - Theme.gap; text: view.viewModel.nameRow.text; font: Theme.bold }
        GText { x: 12; y: 27; width: values.x + values.width - power.contentWidth - x - Theme.gap; widget: view.viewModel.statistics; font: Theme.note; textColor: Theme.muted }
        Column {
            id: values
            anchors { right: info.visible ? info.left : parent.right; rightMargin: info.visible ? Theme.gap : 16 }
            y: 6
            width: parent.width * 0.5
            spacing: 3

            GText { width: parent.width; widget: view.viewModel.progress; font: Theme.bold; textColor: Theme.info; horizontalAlignment: Text.AlignRight }
            GText { id: power; width: parent.width; widget: view.viewModel.power; font: Theme.note; textColor: Theme.secondaryText; horizontalAlignment: Text.AlignRight }
        }
        GButton {
            id: info
            anchors { right: parent.right }
            y: 4
            widget: view.viewModel.info
            kind: "icon"
            icon.name: "info"
            text: qsTr("look_up_profile")
        }
    }
    GBar { x: 12; y: 49; width: parent.width - 28; widget: view.viewModel.attack; kind: "attack" }
}

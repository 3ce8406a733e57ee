import QtQuick
import Game.debug
import Game.ui

Item {
    id: view
    required property DebugItemEntry viewModel

    implicitHeight: 52

    GIcon { x: 4; anchors.verticalCenter: parent.verticalCenter; widget: view.viewModel.item; size: 34 }
    GText {
        x: 48
        anchors.verticalCenter: parent.verticalCenter
        width: controls.x - x - Theme.gap
        widget: view.viewModel.item
        font: Theme.bold
    }
    Row {
        id: controls
        anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
        spacing: Theme.gap

        ViewLayer { viewModel: view.viewModel.amount }
        GButton { widget: view.viewModel.add; text: qsTr("debug_add") }
    }
}

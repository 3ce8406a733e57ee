import QtQuick
import Game.debug
import Game.ui

Item {
    id: view
    required property DebugPvmStatEntry viewModel

    implicitHeight: 52

    GText {
        anchors.verticalCenter: parent.verticalCenter
        width: controls.x - Theme.gap
        widget: view.viewModel.name
        shrinkToFit: true
    }
    Row {
        id: controls
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        spacing: Theme.gap

        GField { widget: view.viewModel.count; width: 92 }
        GButton { widget: view.viewModel.apply; text: qsTr("debug_apply") }
    }
}

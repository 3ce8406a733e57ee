import QtQuick
import Game.debug
import Game.ui

Item {
    id: view
    required property DebugSkillEntry viewModel

    implicitHeight: 52

    GIcon { x: 4; anchors.verticalCenter: parent.verticalCenter; widget: view.viewModel.name; size: 34 }
    GText { x: 48; anchors.verticalCenter: parent.verticalCenter; widget: view.viewModel.name; font: Theme.bold }
    Row {
        anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
        spacing: Theme.gap

        ViewLayer { viewModel: view.viewModel.level }
        GButton { widget: view.viewModel.setLevel; text: qsTr("debug_set_level") }
    }
}

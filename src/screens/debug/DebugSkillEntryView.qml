import QtQuick
import Game.debug
import Game.ui

Item {
    id: view
    required property DebugSkillEntry screen

    implicitHeight: 52

    GIcon { x: 4; anchors.verticalCenter: parent.verticalCenter; widget: view.screen.name; size: 34 }
    GText { x: 48; anchors.verticalCenter: parent.verticalCenter; widget: view.screen.name; font: Theme.bold }
    Row {
        anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
        spacing: Theme.gap

        ScreenLayer { screen: view.screen.level }
        GButton { widget: view.screen.setLevel; text: qsTr("debug_set_level") }
    }
}

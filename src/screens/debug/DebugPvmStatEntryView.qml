import QtQuick
import Game.debug
import Game.ui

Item {
    id: view
    required property DebugPvmStatEntry screen

    implicitHeight: 52

    GText {
        anchors.verticalCenter: parent.verticalCenter
        width: controls.x - Theme.gap
        widget: view.screen.name
        shrinkToFit: true
    }
    Row {
        id: controls
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        spacing: Theme.gap

        GField { widget: view.screen.count; width: 92 }
        GButton { widget: view.screen.apply; text: qsTr("debug_apply") }
    }
}

import QtQuick
import Game.debug
import Game.ui

Item {
    id: view
    required property DebugUpgradesPanel screen

    GButton { id: resetAllButton; widget: view.screen.resetAll; text: qsTr("debug_reset_all"); kind: "danger" }
    GList {
        anchors { fill: parent; topMargin: resetAllButton.height + Theme.gap }
        model: view.screen.upgrades
    }
}

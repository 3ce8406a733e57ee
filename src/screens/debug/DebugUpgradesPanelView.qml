import QtQuick
import Game.debug
import Game.ui

Item {
    id: view
    required property DebugUpgradesPanel viewModel

    GButton { id: resetAllButton; widget: view.viewModel.resetAll; text: qsTr("debug_reset_all"); kind: "danger" }
    GList {
        anchors { fill: parent; topMargin: resetAllButton.height + Theme.gap }
        model: view.viewModel.upgrades
    }
}

import QtQuick
import Game.debug
import Game.ui

Item {
    id: view
    required property DebugLogsPanel viewModel

    Row {
        id: buttons
        spacing: Theme.gap

        GButton { widget: view.viewModel.showAll; text: qsTr("debug_show_all") }
        GButton { widget: view.viewModel.showErrors; text: qsTr("debug_show_errors") }
        GButton { widget: view.viewModel.showWarnings; text: qsTr("debug_show_warnings") }
        GButton { widget: view.viewModel.clear; text: qsTr("debug_clear") }
        GButton { widget: view.viewModel.save; text: qsTr("debug_save") }
    }
    GList {
        anchors { fill: parent; topMargin: buttons.height + Theme.gap }
        model: view.viewModel.messages
    }
}

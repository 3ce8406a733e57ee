import QtQuick
import Game.debug
import Game.ui

Item {
    id: view
    required property DebugLogsPanel screen

    Row {
        id: buttons
        spacing: Theme.gap

        GButton { widget: view.screen.showAll; text: qsTr("debug_show_all") }
        GButton { widget: view.screen.showErrors; text: qsTr("debug_show_errors") }
        GButton { widget: view.screen.showWarnings; text: qsTr("debug_show_warnings") }
        GButton { widget: view.screen.clear; text: qsTr("debug_clear") }
        GButton { widget: view.screen.save; text: qsTr("debug_save") }
    }
    GList {
        anchors { fill: parent; topMargin: buttons.height + Theme.gap }
        model: view.screen.messages
    }
}

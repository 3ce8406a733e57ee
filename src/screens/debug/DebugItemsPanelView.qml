import QtQuick
import Game.debug
import Game.ui

Item {
    id: view
    required property DebugItemsPanel viewModel

    Row {
        id: header
        spacing: Theme.gap

        GField { widget: view.viewModel.search; width: 240; icon: "search"; placeholderText: qsTr("debug_search_items") }
        GButton { widget: view.viewModel.find; text: qsTr("debug_search") }
        GButton { widget: view.viewModel.fillWithJunk; text: qsTr("debug_fill_with_junk") }
        GButton { widget: view.viewModel.reset; text: qsTr("debug_reset_inventory"); kind: "danger" }
    }
    GList {
        anchors { fill: parent; topMargin: header.height + Theme.gap }
        model: view.viewModel.items
    }
}

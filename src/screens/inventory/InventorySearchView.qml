import QtQuick
import Game.inventory
import Game.ui

Column {
    id: view
    required property InventorySearch viewModel

    spacing: 4

    GField {
        width: view.width
        widget: view.viewModel.query
        placeholderText: qsTr("search_items")
        leftPadding: 42
        rightPadding: 44

        GButton { widget: view.viewModel.search; kind: "icon"; icon.name: "search"; text: qsTr("search_items") }
        GButton {
            anchors.right: parent.right
            widget: view.viewModel.reset
            kind: "icon"
            icon.name: "cross"
            text: qsTr("reset_search")
        }
    }
    ViewLayer { width: view.width; viewModel: view.viewModel.typeFilter }
}

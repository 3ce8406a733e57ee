import QtQuick
import Game.inventory
import Game.ui

Column {
    id: view
    required property InventorySearch screen

    spacing: 4

    GField {
        width: view.width
        widget: view.screen.query
        placeholderText: qsTr("search_items")
        leftPadding: 42
        rightPadding: 44

        GButton { widget: view.screen.search; kind: "icon"; icon.name: "search"; text: qsTr("search_items") }
        GButton {
            anchors.right: parent.right
            widget: view.screen.reset
            kind: "icon"
            icon.name: "cross"
            text: qsTr("reset_search")
        }
    }
    ScreenLayer { width: view.width; screen: view.screen.typeFilter }
}

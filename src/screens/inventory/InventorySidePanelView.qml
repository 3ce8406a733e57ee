import QtQuick
import Game.ui
import Game.inventory

Item {
    id: view
    required property InventorySidePanel viewModel

    GText {
        visible: !Theme.phone
        x: grid.x
        y: 12
        width: grid.width / 2 - Theme.gap
        text: qsTr("inventory")
        font: Theme.title
        Accessible.role: Accessible.Heading
    }
    ViewLayer {
        id: grid
        viewModel: view.viewModel.grid
        anchors { fill: parent; topMargin: Theme.phone ? 0 : 6; leftMargin: Theme.phone ? 11 : 18; rightMargin: Theme.phone ? 3 : 6; bottomMargin: 12 }
    }
}

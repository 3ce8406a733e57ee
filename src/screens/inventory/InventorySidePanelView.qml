import QtQuick
import Game.ui
import Game.inventory

Item {
    id: view
    required property InventorySidePanel screen

    readonly property bool narrow: width < 300

    GText {
        visible: !view.narrow
        x: grid.x
        y: 12
        width: grid.width / 2 - Theme.gap
        text: qsTr("inventory")
        font: Theme.title
        Accessible.role: Accessible.Heading
    }
    ScreenLayer {
        id: grid
        screen: view.screen.grid
        anchors { fill: parent; topMargin: view.narrow ? 0 : 6; leftMargin: view.narrow ? 11 : 18; rightMargin: view.narrow ? 3 : 6; bottomMargin: 12 }
    }
}

import QtQuick
import Game.ui

Item {
    id: view
    required property ViewModel viewModel

    GText { x: 18; y: 14; text: qsTr("inventory"); font: Theme.title }
    GScroll {
        anchors { fill: parent; topMargin: 60; leftMargin: 18; rightMargin: 12; bottomMargin: 12 }
        Flow {
            spacing: 6
            Repeater {
                model: 35
                GSlot { required property int index; icon.name: index < 20 ? "copper_ore" : ""; text: index < 20 ? index + 1 : "" }
            }
        }
    }
}

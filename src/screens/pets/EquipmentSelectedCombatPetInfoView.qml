import QtQuick
import Game.pets
import Game.ui

Column {
    id: view
    required property EquipmentSelectedCombatPetInfo screen

    spacing: 12

    ScreenLayer { width: parent.width; screen: view.screen.summary }
    Item {
        width: parent.width
        height: 44

        GButton { widget: view.screen.viewTable; text: qsTr("pet_tiers"); width: (parent.width - 60) / 2 }
        GButton { widget: view.screen.upgrade; text: qsTr("pet_upgrade"); x: width + Theme.gap; width: (parent.width - 60) / 2 }
        GButton { anchors.right: parent.right; widget: view.screen.info; kind: "icon"; icon.name: "info"; text: qsTr("pet_about_fights") }
    }
}

import QtQuick
import Game.pets
import Game.ui

Column {
    id: view
    required property EquipmentSelectedCombatPetInfo viewModel

    spacing: 12

    ViewLayer { width: parent.width; viewModel: view.viewModel.summary }
    Item {
        width: parent.width
        height: 44

        GButton { widget: view.viewModel.viewTiers; text: qsTr("pet_tiers"); width: (parent.width - 60) / 2 }
        GButton { widget: view.viewModel.upgrade; text: qsTr("pet_upgrade"); x: width + Theme.gap; width: (parent.width - 60) / 2 }
        GButton { anchors.right: parent.right; widget: view.viewModel.info; kind: "icon"; icon.name: "info"; text: qsTr("pet_about_fights") }
    }
}

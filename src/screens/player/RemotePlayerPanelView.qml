pragma ComponentBehavior: Bound
import QtQuick
import Game.inventory
import Game.player
import Game.ui

Item {
    id: view
    required property RemotePlayerPanel viewModel

    implicitHeight: figure.implicitHeight

    EquipmentSlotGrid { id: figure; width: 264; slotModel: view.viewModel.equipment }
    Grid {
        id: skills
        x: figure.width + 24
        width: parent.width - x
        columns: 4
        spacing: 6

        Repeater {
            model: view.viewModel.skills
            RowLayer {
                width: Math.floor((skills.width + skills.spacing) / skills.columns) - skills.spacing
                height: 46
            }
        }
    }
}

pragma ComponentBehavior: Bound
import QtQuick
import Game.raids
import Game.ui

GFighterCard {
    id: card
    required property RaidPlayerEntry viewModel

    readonly property bool hasSpaceForEquipment: height >= 86

    opacity: viewModel.healthBar.value > 0 ? 1 : 0.55 // Dead players are faded.
    compact: true
    title: viewModel.name.text
    markersWidth: 96
    health { widget: card.viewModel.healthBar }
    attack { widget: card.viewModel.attackBar }

    ViewLayer {
        visible: shown && card.hasSpaceForEquipment
        viewModel: card.viewModel.equipment
        width: parent.width
        height: card.height - card.headHeight - 6
    }
    Repeater {
        model: card.viewModel.damageSplats
        RowLayer { required property int index; x: card.width - 116 + index * 40; y: -78; scale: 0.7 }
    }
}

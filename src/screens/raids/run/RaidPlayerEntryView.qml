pragma ComponentBehavior: Bound
import QtQuick
import Game.raids
import Game.ui

GFighterCard {
    id: card
    required property RaidPlayerEntry screen

    readonly property bool hasSpaceForEquipment: height >= 86

    opacity: screen.healthBar.value > 0 ? 1 : 0.55 // Dead players are faded.
    compact: true
    title: screen.name.text
    markersWidth: 96
    health { widget: card.screen.healthBar }
    attack { widget: card.screen.attackBar }

    ScreenLayer {
        visible: shown && card.hasSpaceForEquipment
        screen: card.screen.equipment
        width: parent.width
        height: card.height - card.headHeight - 6
    }
    Repeater {
        model: card.screen.damageSplats
        RowLayer { required property int index; x: card.width - 116 + index * 40; y: -78; scale: 0.7 }
    }
}

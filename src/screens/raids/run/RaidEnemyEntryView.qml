pragma ComponentBehavior: Bound
import QtQuick
import Game.raids
import Game.ui

/// The enemy's picture is beside the card, or below it if there is enough space, as for a boss.
Item {
    id: view
    required property RaidEnemyEntry viewModel

    readonly property bool hasSpaceBelow: height >= 240 ///< The picture fits below the card.
    readonly property int pictureSize: hasSpaceBelow ? Math.min(260, height - card.height - 16) : Math.min(72, height)

    GIcon {
        opacity: card.opacity
        x: view.hasSpaceBelow ? (view.width - size) / 2 : 0
        y: view.hasSpaceBelow ? card.height + 12 : (view.height - size) / 2
        widget: view.viewModel.icon
        size: view.pictureSize
    }
    GFighterCard {
        id: card
        x: view.hasSpaceBelow ? 0 : view.pictureSize + 8
        width: parent.width - x
        height: Math.min(headHeight + 6, view.height)
        opacity: view.viewModel.healthBar.value > 0 ? 1 : 0.55 // Dead enemies are faded.
        compact: true
        title: view.viewModel.name.text
        markersWidth: 44
        health { widget: view.viewModel.healthBar }
        attack { widget: view.viewModel.attackBar }
    }
    GButton {
        anchors.right: parent.right
        y: -10
        widget: view.viewModel.stats
        kind: "icon"
        icon.name: "info"
        text: qsTr("enemy_stats")
    }
    Repeater {
        model: view.viewModel.damageSplats
        RowLayer { required property int index; x: view.hasSpaceBelow ? view.width / 2 - 60 + index * 70 : index * 40 - 10; y: view.hasSpaceBelow ? card.height + 60 : 8 }
    }
}

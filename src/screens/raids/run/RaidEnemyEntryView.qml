pragma ComponentBehavior: Bound
import QtQuick
import Game.raids
import Game.ui

/// The enemy beside its card; where there is room, as with a boss, in the open below it.
Item {
    id: view
    required property RaidEnemyEntry screen

    readonly property bool alone: height >= 240 ///< with room below its card
    readonly property int picture: alone ? Math.min(260, height - card.height - 16) : Math.min(72, height)

    GIcon {
        opacity: card.opacity
        x: view.alone ? (view.width - size) / 2 : 0
        y: view.alone ? card.height + 12 : (view.height - size) / 2
        widget: view.screen.icon
        size: view.picture
    }
    GFighterCard {
        id: card
        x: view.alone ? 0 : view.picture + 8
        width: parent.width - x
        height: Math.min(head + 6, view.height)
        opacity: view.screen.healthBar.value > 0 ? 1 : 0.55 // it has fallen
        compact: true
        title: view.screen.name.text
        marks: 44
        health { widget: view.screen.healthBar }
        attack { widget: view.screen.attackBar }
    }
    GButton {
        anchors.right: parent.right
        y: -10
        widget: view.screen.stats
        kind: "icon"
        icon.name: "info"
        text: qsTr("enemy_stats")
    }
    Repeater {
        model: view.screen.damageSplats
        RowLayer { required property int index; x: view.alone ? view.width / 2 - 60 + index * 70 : index * 40 - 10; y: view.alone ? card.height + 60 : 8 }
    }
}

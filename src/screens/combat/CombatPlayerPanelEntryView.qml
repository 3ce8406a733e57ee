pragma ComponentBehavior: Bound
import QtQuick
import Game.combat
import Game.inventory
import Game.ui

/// The player's card with what he wears; on a phone the card alone.
Item {
    id: view
    required property CombatPlayerPanelEntry screen

    readonly property int gap: 8
    /// Three rows between the bars and what the page puts at the foot.
    readonly property int slotSize: Math.min(64, Math.floor((height - 216 - 2 * gap) / 3))

    implicitHeight: card.implicitHeight

    GFighterCard {
        id: card
        width: parent.width
        height: parent.height
        title: view.screen.name.text
        marks: 100
        health { widget: view.screen.healthBar }
        attack { widget: view.screen.attackBar }

        Grid {
            visible: view.slotSize > 40
            anchors.horizontalCenter: parent.horizontalCenter
            y: 8
            columns: 5
            rowSpacing: view.gap
            columnSpacing: Math.floor((parent.width - 5 * view.slotSize) / 4)

            Repeater {
                model: view.screen.equipment

                ItemPlaceView {
                    required property ItemPlace row
                    screen: row
                    width: view.slotSize
                    height: view.slotSize
                    focusPolicy: Qt.NoFocus
                }
            }
        }
    }
    GIcon { anchors { right: parent.right; rightMargin: 22 } y: 12; widget: view.screen.protection; size: 28; color: widget.color ? Theme.color(widget.color) : Theme.lampLight }
    ScreenLayer { screen: view.screen.damageSplat; x: view.width - 112; y: -2 }
    GIcon { x: 60; y: 40; widget: view.screen.lifesteal; size: 48 }
}

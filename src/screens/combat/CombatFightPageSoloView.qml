import QtQuick
import Game.combat
import Game.ui

/// The player on the left, the monster on the right, both health bars at one height. A phone leaves out what
/// the player wears.
Item {
    id: view
    required property CombatFightPageSolo screen

    readonly property bool phone: height < 500
    readonly property int edge: phone ? 8 : 24
    readonly property int gap: phone ? 8 : 24
    readonly property int side: phone ? 310 : 400
    readonly property int lower: phone ? 176 : 248

    Keys.onEscapePressed: screen.escape.click()
    Keys.onBackPressed: screen.escape.click()
    onVisibleChanged: if (visible) forceActiveFocus()
    Component.onCompleted: {
        screen.area.drawnBy(this)
        forceActiveFocus()
    }

    Item {
        id: stage
        anchors.centerIn: parent
        width: Math.min(parent.width, view.phone ? parent.width : 1400)
        height: Math.min(parent.height, 720)

        readonly property int upperHeight: height - 2 * view.edge - view.lower - (view.phone ? 8 : 16)
        readonly property int middle: width - 2 * (view.edge + view.side + view.gap)

        Item {
            id: player
            x: view.edge
            y: view.edge
            width: view.side
            height: stage.upperHeight
            Component.onCompleted: (view.screen.player as CombatPlayerPanelEntry).body.drawnBy(player)

            ScreenLayer { screen: view.screen.player; anchors.fill: parent }
            ScreenLayer {
                screen: view.screen.styles
                x: view.phone ? 8 : 20
                y: parent.height - height - (view.phone ? 8 : 18)
                width: parent.width - 2 * x
                height: 56
            }
        }

        Row {
            id: buttons
            x: player.x + player.width + view.gap
            y: view.edge
            spacing: Theme.gap

            GButton { widget: view.screen.escape; text: qsTr("step_away") }
            GButton { widget: view.screen.quickExit; text: qsTr("take_loot_and_leave"); visible: enabled }
            GButton { widget: view.screen.endBossRun; text: qsTr("end_boss_run") }
            GButton { widget: view.screen.statistics; kind: "icon"; icon.name: "progression"; text: qsTr("fight_statistics") }
            ScreenLayer { screen: view.screen.chat }
        }
        ScreenLayer {
            screen: view.screen.headers
            x: buttons.x
            y: view.phone ? buttons.y + 52 : player.y + player.height - height
            width: stage.middle
            height: view.phone ? stage.upperHeight - 52 : 232
        }
        ScreenLayer {
            screen: view.screen.enemy
            x: stage.width - view.edge - width
            y: view.edge
            width: view.side
            height: stage.upperHeight
        }

        ScreenLayer {
            id: food
            screen: view.screen.food
            x: view.edge
            y: stage.height - view.edge - height
            width: (stage.width - 2 * view.edge - 16) / 2
            height: view.lower
        }
        ScreenLayer {
            screen: view.screen.loot
            x: food.x + food.width + 16
            y: food.y
            width: food.width
            height: view.lower
        }
    }
}

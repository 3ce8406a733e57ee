pragma ComponentBehavior: Bound
import QtQuick
import Game.combat
import Game.ui

/// The name and health at the top, the levels at the bottom, and the monster in between.
Item {
    id: view
    required property CombatEnemyPanelEntry viewModel

    readonly property bool narrow: width < 340 ///< shows the levels in two rows
    readonly property bool compactLevels: Theme.phone || narrow
    readonly property int monsterSpace: levels.y - card.height - 8

    component Level: Row {
        required property Widget widget
        property string valueText: widget.text
        property string label: qsTr(widget.icon)
        spacing: view.compactLevels ? 3 : 5

        GIcon { anchors.verticalCenter: parent.verticalCenter; name: parent.widget.icon; size: view.compactLevels ? 16 : 20; color: Theme.muted }
        GText { anchors.verticalCenter: parent.verticalCenter; text: parent.valueText; font: view.compactLevels ? Theme.noteBold : Theme.bold; Accessible.name: Theme.accessibleName([parent.label, text]) }
    }

    Component.onCompleted: viewModel.body.setView(this)

    GFighterCard {
        id: card
        width: parent.width
        title: view.viewModel.name.text
        note: view.viewModel.weakness.text
        health { widget: view.viewModel.healthBar }
        attack { widget: view.viewModel.attackBar }
    }

    GIcon {
        id: monster
        anchors.horizontalCenter: parent.horizontalCenter
        y: card.height + Math.max(0, (view.monsterSpace - size) / 2) + 4
        widget: view.viewModel.icon
        size: Math.max(80, Math.min(240, view.monsterSpace - 4))

        HoverHandler { onHoveredChanged: view.viewModel.icon.hover(hovered) }
    }
    Repeater {
        model: view.viewModel.damageSplats

        RowLayer {
            required property int index
            readonly property point offset: [Qt.point(0.86, 0.2), Qt.point(0.02, 0.42), Qt.point(0.7, 0.66)][index]
            x: monster.x + monster.width * offset.x
            y: monster.y + monster.height * offset.y
        }
    }
    GSurface {
        visible: view.viewModel.respawn.visible
        anchors { horizontalCenter: parent.horizontalCenter; bottom: monster.bottom }
        width: countdown.implicitWidth + 32
        height: 40
        fillColor: Theme.topBar
        borderColor: Theme.inputBorder
        borderWidth: 1
        shadow: "float"

        GText { id: countdown; anchors.centerIn: parent; text: view.viewModel.respawn.text; font: Theme.bold }
    }

    GPanel {
        id: levels
        y: parent.height - height
        width: parent.width
        height: Theme.phone && !view.narrow ? 40 : 48

        Grid {
            x: view.compactLevels ? 10 : 16
            anchors.verticalCenter: parent.verticalCenter
            columns: view.narrow ? 4 : 7
            columnSpacing: view.narrow ? 8 : Math.max(4, (parent.width - x - 56 - implicitSum) / (Theme.phone ? 5 : 6))
            readonly property real implicitSum: {
                let sum = 0
                for (let i = 0; i < children.length; ++i)
                    sum += children[i].visible ? children[i].width : 0
                return sum
            }

            Level { widget: view.viewModel.rigour }
            Level { widget: view.viewModel.strength }
            Level { widget: view.viewModel.defence }
            Level { widget: view.viewModel.health }
            Level { widget: view.viewModel.archery }
            Level { widget: view.viewModel.magic }
            Level {
                visible: view.narrow || !Theme.phone
                widget: view.viewModel.attackSpeed
                valueText: widget.value.toLocaleString(Qt.locale(), "f", 1)
                label: widget.text
                GHint { text: parent.label }
            }
        }
        GButton {
            anchors { right: parent.right; rightMargin: 4; verticalCenter: parent.verticalCenter }
            height: 40
            widget: view.viewModel.loot
            kind: "icon"
            icon.name: "swap-bag"
            text: qsTr("view_loot")
        }
    }
}

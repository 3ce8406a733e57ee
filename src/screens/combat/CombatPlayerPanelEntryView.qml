pragma ComponentBehavior: Bound
import QtQuick
import Game.combat
import Game.inventory
import Game.ui

/// The panel of a player in a fight. If there is little space, the equipment slots are smaller or hidden.
Item {
    id: view
    required property CombatPlayerPanelEntry viewModel
    property int bottomSpace: 100 ///< free space at the bottom for other controls
    property int slotRows: 3
    property int cornerWidth: 100 ///< width of the hit marker and the icons in the upper right corner

    readonly property bool isCompact: height < 160 ///< true for example in a group on a phone
    readonly property int gap: slotRows > 2 ? 8 : 4
    readonly property int slotSize: Math.min(64, Math.floor((height - card.headHeight - gap - bottomSpace - (slotRows - 1) * gap) / slotRows),
        Math.floor((width - 2 * card.sideMargin + gap) / equipmentGrid.columns) - gap)

    implicitHeight: card.implicitHeight

    GFighterCard {
        id: card
        visible: !view.viewModel.dead.visible
        width: parent.width
        height: parent.height
        compact: view.isCompact
        title: view.viewModel.name.text
        markersWidth: view.cornerWidth
        health { widget: view.viewModel.healthBar }
        attack { widget: view.viewModel.attackBar }

        Grid {
            id: equipmentGrid
            visible: view.slotSize > 24
            anchors.horizontalCenter: parent.horizontalCenter
            y: view.slotRows > 2 ? view.gap : 0
            columns: Math.ceil(15 / view.slotRows)
            rowSpacing: view.gap
            columnSpacing: Math.floor((parent.width - columns * view.slotSize) / (columns - 1))

            Repeater {
                model: view.viewModel.equipment

                ItemSlotTileView {
                    required property ItemSlotTile row
                    viewModel: row
                    width: view.slotSize
                    height: view.slotSize
                    focusPolicy: Qt.NoFocus
                }
            }
        }
    }
    Rectangle {
        visible: view.viewModel.dead.visible
        anchors.fill: parent
        radius: Theme.panelRadius
        color: Theme.darkest

        Row {
            anchors.centerIn: parent
            spacing: Theme.gap

            GIcon { name: "fallen"; size: 28; color: Theme.danger }
            GText { anchors.verticalCenter: parent.verticalCenter; text: view.viewModel.name.text + " – " + qsTr("fallen"); font: Theme.largeBold }
        }
    }
    GIcon { anchors { right: parent.right; rightMargin: card.compact ? 12 : 22 } y: card.compact ? 2 : 12; widget: view.viewModel.protection; size: card.compact ? 22 : 28; color: widget.color ? Theme.color(widget.color) : Theme.accentText }
    ViewLayer {
        viewModel: view.viewModel.damageSplat
        x: view.width - view.cornerWidth - 12
        y: card.compact ? -16 : -2
        scale: card.compact ? 0.7 : 1 // a larger marker would cover the health bar
    }
    GIcon { x: 60; y: card.compact ? 10 : 40; widget: view.viewModel.lifesteal; size: 48 }
}

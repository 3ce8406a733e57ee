pragma ComponentBehavior: Bound
import QtQuick
import Game.inventory
import Game.raids
import Game.ui

/// The party and its vault on the left, the content of the current phase on the right.
Item {
    id: view
    required property RaidScreen viewModel

    readonly property int margin: Theme.phone ? 8 : 24
    readonly property int gap: Theme.phone ? 8 : 16
    // The sidebar is narrower on a small phone, to leave space for the activities.
    readonly property int sidebarWidth: !Theme.phone ? 270 : viewModel.battle.active ? 226 : Math.min(226, width * 0.22)
    readonly property int contentTop: header.y + header.height + gap
    readonly property int slotSize: Theme.phone ? 48 : 56

    GPanel {
        id: header
        x: view.margin
        y: Theme.phone ? 4 : 16
        width: parent.width - 2 * x
        height: Theme.phone ? 44 : 56

        GText {
            x: 16
            anchors.verticalCenter: parent.verticalCenter
            width: gains.x - x - view.gap
            widget: view.viewModel.title
            font: Theme.largeBold // The title font has digits that are hard to read in a countdown.
            shrinkToFit: true
        }
        GGains { id: gains; x: parent.width / 2 - 60; width: partyInfo.x - x - view.gap; anchors.verticalCenter: parent.verticalCenter }
        GText {
            id: partyInfo
            anchors { right: buttons.left; rightMargin: view.gap; verticalCenter: parent.verticalCenter }
            widget: view.viewModel.party
            font: Theme.label
            textColor: Theme.secondaryText
        }
        Row {
            id: buttons
            anchors { right: parent.right; rightMargin: 8; verticalCenter: parent.verticalCenter }

            GButton { widget: view.viewModel.showPhases; kind: "icon"; icon.name: "progression"; text: qsTr("raid_nodes") }
            ViewLayer { viewModel: view.viewModel.chat }
            GButton { widget: view.viewModel.leave; kind: "icon"; icon.name: "leave"; text: qsTr("leave_raid") }
        }
    }
    GPanel {
        id: memberPanel
        x: view.margin
        y: view.contentTop
        width: view.sidebarWidth
        height: members.height + 8

        Column {
            id: members
            x: 4
            y: 4
            width: parent.width - 8

            Repeater {
                model: view.viewModel.members
                RowLayer { width: members.width; height: Theme.phone ? 34 : 44 }
            }
        }
    }
    GPanel {
        x: view.margin
        y: memberPanel.y + memberPanel.height + view.gap
        width: view.sidebarWidth
        height: (equipmentPanel.visible ? equipmentPanel.y - view.gap : parent.height - view.margin) - y

        GText { id: heading; x: 12; y: 8; text: qsTr("raid_vault"); font: Theme.bold }
        GScroll {
            anchors { fill: parent; topMargin: 32; leftMargin: 8; rightMargin: 4; bottomMargin: 6 }

            Item {
                implicitHeight: slots.height + 8

                Grid {
                    id: slots
                    x: 4
                    y: 4
                    columns: Math.floor((view.sidebarWidth - 16) / (view.slotSize + 5))
                    spacing: 5

                    Repeater {
                        model: view.viewModel.vault

                        ItemSlotTileView {
                            required property ItemSlotTile row
                            viewModel: row
                            width: view.slotSize
                            height: view.slotSize
                        }
                    }
                }
            }
        }
    }
    GPanel {
        id: equipmentPanel
        visible: view.viewModel.citadel.active && view.viewModel.equipment.active
        x: view.margin
        y: parent.height - height - view.margin
        width: view.sidebarWidth
        height: view.slotSize + 16

        Row {
            x: 12
            y: 8
            spacing: 5

            Repeater {
                model: equipmentPanel.visible ? (view.viewModel.equipment as RaidEquipment).slotTiles : null

                ItemSlotTileView {
                    required property ItemSlotTile row
                    viewModel: row
                    visible: row.active
                    width: view.slotSize
                    height: view.slotSize
                }
            }
        }
    }
    Item {
        id: content
        x: view.margin + view.sidebarWidth + view.gap
        y: view.contentTop
        width: parent.width - x - view.margin
        height: parent.height - y - view.margin

        ViewLayer { id: siege; anchors.fill: parent; viewModel: view.viewModel.citadel }
        ViewLayer { width: view.viewModel.citadel.active ? (siege.item as CitadelSiegeView)?.activitiesWidth ?? 0 : parent.width; viewModel: view.viewModel.activityList }
        GPanel {
            visible: view.viewModel.equipment.active && !view.viewModel.citadel.active
            y: parent.height - height
            width: Math.min(parent.width, Theme.phone ? 800 : 504)
            height: Theme.phone ? 56 : 190

            GText { x: 16; y: 10; visible: !Theme.phone; text: qsTr("equipment"); font: Theme.bold }
            ViewLayer {
                x: Theme.phone ? 6 : 16
                y: Theme.phone ? 4 : 40
                width: parent.width - 2 * x
                height: parent.height - y - 6
                viewModel: view.viewModel.citadel.active ? null : view.viewModel.equipment
            }
        }
        ViewLayer { anchors.fill: parent; viewModel: view.viewModel.battle }
    }
}

pragma ComponentBehavior: Bound
import QtQuick
import Game.combat
import Game.ui

GPanel {
    id: view
    required property CombatLootPanel viewModel

    readonly property int margin: Theme.phone ? 10 : 20
    readonly property int slotSize: Math.min(64, Math.floor((width - 2 * margin + Theme.gap) / 8) - Theme.gap)

    GText { visible: !Theme.phone; x: 20; y: 10; text: qsTr("loot"); font: Theme.panelTitle; Accessible.role: Accessible.Heading }

    Row {
        id: row
        x: view.margin
        y: Theme.phone ? 8 : 48
        spacing: Theme.gap

        Repeater {
            model: view.viewModel.loot
            RowLayer { width: view.slotSize; height: view.slotSize; onLoaded: (item as GSlot).showHovered = false }
        }
    }
    GLine {
        visible: !Theme.phone
        x: 20
        y: row.y + view.slotSize + 16
        width: parent.width - 40
        height: 1
    }
    GText {
        visible: !Theme.phone
        anchors { right: parent.right; rightMargin: view.margin }
        y: 15
        text: view.viewModel.kills.text
        font: Theme.label
        color: Theme.muted
    }
    GButton {
        id: open
        x: parent.width - width - view.margin
        y: row.y + view.slotSize + (Theme.phone ? 10 : 24)
        width: (parent.width - 2 * view.margin) * 0.5
        height: 52
        widget: view.viewModel.open
        kind: widget.color === "accent" ? "main" : "plain" // highlighted while there is loot to collect
        icon.name: "swap-bag"
        text: qsTr("look_at_loot")
    }
    // The gained experience is shown below the button on phones, and beside it otherwise.
    GGains { x: view.margin; y: open.y + (Theme.phone ? open.height + Theme.gap : 14) }
    GIcon { x: open.x + open.width / 2 - 26; y: open.y; widget: view.viewModel.newLootIcon; size: 52 }
}

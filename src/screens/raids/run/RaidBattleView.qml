pragma ComponentBehavior: Bound
import QtQuick
import Game.raids
import Game.ui

Item {
    id: view
    required property RaidBattle viewModel

    readonly property int gap: Theme.phone ? 6 : 8 ///< Small enough for the equipment of six players.

    function heightPerEntry(count: int, maxHeight: int, totalHeight: int): int {
        return Math.min(maxHeight, Math.floor((totalHeight + view.gap) / Math.max(1, count)) - view.gap)
    }

    readonly property int maxHeight: 104
    readonly property int minHeight: 56
    /// Space for a second row of the player's own equipment. On a phone, one row of slots is too small to tap.
    readonly property int secondRowHeight: Theme.phone ? 46 : 0
    readonly property int equalHeight: heightPerEntry(players.count, maxHeight, height - secondRowHeight)

    /// True if the equipment of all players does not fit, for example on a phone. Then only the player's own
    /// equipment is shown.
    readonly property bool hidesEquipment: equalHeight < 86
    readonly property int otherHeight: hidesEquipment ? minHeight : equalHeight
    readonly property int ownHeight: Math.min(maxHeight + secondRowHeight, height - (players.count - 1) * (otherHeight + party.spacing))

    Column {
        id: party
        // Leaves 320 pixels for the enemies' names.
        width: Math.round(Math.min(parent.width * 0.58, parent.width - 320))
        spacing: view.hidesEquipment ? 3 : view.gap

        Repeater {
            id: players
            model: view.viewModel.players
            RowLayer { width: party.width; height: (row as RaidPlayerEntry).ownEntry.visible ? view.ownHeight : view.otherHeight }
        }
    }
    Column {
        x: party.width + 24
        width: parent.width - x
        spacing: view.gap

        Repeater {
            id: enemies
            model: view.viewModel.enemies
            RowLayer { width: parent?.width ?? 0; height: view.heightPerEntry(enemies.count, enemies.count > 1 ? view.maxHeight : 420, view.height) }
        }
    }
}

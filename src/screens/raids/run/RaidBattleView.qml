pragma ComponentBehavior: Bound
import QtQuick
import Game.raids
import Game.ui

Item {
    id: view
    required property RaidBattle viewModel

    readonly property int gap: Theme.phone ? 6 : 8 ///< Small enough for the equipment of six players.

    function heightPerEntry(count: int, maxHeight: int): int {
        return Math.min(maxHeight, Math.floor((view.height + view.gap) / Math.max(1, count)) - view.gap)
    }

    /// True if the equipment of all players does not fit, for example on a phone. Then only the player's own
    /// equipment is shown.
    readonly property bool hidesEquipment: heightPerEntry(players.count, maxHeight) < 86
    readonly property int maxHeight: 104
    readonly property int minHeight: 56

    function heightOf(member: RaidPlayerEntry): int {
        if (!hidesEquipment)
            return heightPerEntry(players.count, maxHeight)
        return member.ownEntry.visible ? Math.min(maxHeight, height - (players.count - 1) * (minHeight + party.spacing)) : minHeight
    }

    Column {
        id: party
        // Leaves 320 pixels for the enemies' names.
        width: Math.round(Math.min(parent.width * 0.58, parent.width - 320))
        spacing: view.hidesEquipment ? 3 : view.gap

        Repeater {
            id: players
            model: view.viewModel.players
            RowLayer { width: party.width; height: view.heightOf(row as RaidPlayerEntry) }
        }
    }
    Column {
        x: party.width + 24
        width: parent.width - x
        spacing: view.gap

        Repeater {
            id: enemies
            model: view.viewModel.enemies
            RowLayer { width: parent?.width ?? 0; height: view.heightPerEntry(enemies.count, enemies.count > 1 ? view.maxHeight : 420) }
        }
    }
}

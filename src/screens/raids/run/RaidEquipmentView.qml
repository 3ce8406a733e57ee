pragma ComponentBehavior: Bound
import QtQuick
import Game.inventory
import Game.raids

/// The equipment slots, in a grid with one or two rows.
Item {
    id: view
    required property RaidEquipment viewModel
    property int rows: height > 80 ? 2 : 1 ///< Two rows allow larger slots if there is enough height.

    readonly property int columns: Math.ceil(13 / rows)
    readonly property int slotSize: Math.min(64, Math.floor((width + 4) / columns) - 4, Math.floor((height + 4) / rows) - 4)

    Grid {
        columns: view.columns
        spacing: 4

        Repeater {
            model: view.viewModel.slotTiles

            ItemSlotTileView {
                required property ItemSlotTile row
                viewModel: row
                width: view.slotSize
                height: view.slotSize
                containmentMask: null // Removes the larger touch area, which would overlap the next slot.
            }
        }
    }
}

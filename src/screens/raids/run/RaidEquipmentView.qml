pragma ComponentBehavior: Bound
import QtQuick
import Game.inventory
import Game.raids

/// As many slots beside each other as fit, in as many lines as `lines` says.
Item {
    id: view
    required property RaidEquipment screen
    property int lines: height > 100 ? 2 : 1 ///< of larger slots where two have room

    readonly property int columns: Math.ceil(13 / lines)
    readonly property int slotSize: Math.min(64, Math.floor((width + 4) / columns) - 4, Math.floor((height + 4) / lines) - 4)

    Grid {
        columns: view.columns
        spacing: 4

        Repeater {
            model: view.screen.places

            ItemSlotTileView {
                required property ItemSlotTile row
                screen: row
                width: view.slotSize
                height: view.slotSize
                containmentMask: null // or each would take a finger from the one beside it
            }
        }
    }
}

pragma ComponentBehavior: Bound
import QtQuick
import Game.inventory
import Game.ui

/// The equipment slots, arranged like a person with outstretched arms. The Tab key moves the focus to one of
/// the slots, and the arrow keys move it to a neighbouring slot.
Item {
    id: figure

    property RowsModel slotModel: null ///< the slots, in the order of `EquipmentFigure::Order`

    readonly property int spacing: 6
    readonly property int cellSize: Math.floor((width + spacing) / 5)
    readonly property int slotSize: cellSize - spacing
    /// The column and row of each slot. Columns can be fractions, because the rows are centred.
    readonly property var positions: {
        const positions = []
        let y = 0
        for (const count of [3, 5, 3, 3, 2]) {
            for (let i = 0; i < count; ++i)
                positions.push(Qt.point((5 - count) / 2 + i, y))
            ++y
        }
        return positions
    }
    property int currentIndex: 0

    implicitHeight: 5 * cellSize - spacing

    Keys.onLeftPressed: moveFocus(-1, 0)
    Keys.onRightPressed: moveFocus(1, 0)
    Keys.onUpPressed: moveFocus(0, -1)
    Keys.onDownPressed: moveFocus(0, 1)

    /// Moves the focus to the neighbouring slot in the given direction, if there is one.
    function moveFocus(right: int, down: int) {
        const from = positions[currentIndex]
        const next = positions.findIndex(position => position.y === from.y + down && Math.abs(position.x - from.x - right) < 1)
        tiles.itemAt(next)?.forceActiveFocus(Qt.TabFocusReason)
    }

    Repeater {
        id: tiles
        model: figure.slotModel

        ItemSlotTileView {
            required property ItemSlotTile row
            required property int index
            viewModel: row
            x: figure.positions[index].x * figure.cellSize
            y: figure.positions[index].y * figure.cellSize
            width: figure.slotSize
            height: figure.slotSize
            focusPolicy: index === figure.currentIndex || activeFocus ? Qt.TabFocus : Qt.NoFocus
            onActiveFocusChanged: if (activeFocus) figure.currentIndex = index
        }
    }
}

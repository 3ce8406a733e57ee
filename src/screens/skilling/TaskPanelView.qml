pragma ComponentBehavior: Bound
import QtQuick
import Game.skilling
import Game.ui

/// Shows as many tiles per row as fit. All tiles are as high as the highest one.
GScroll {
    id: view
    required property TaskPanel viewModel

    readonly property int tilesPerRow: Math.max(1, Math.floor(width / 200))
    readonly property real tileHeight: {
        let highest = 0
        for (let i = 0; i < grid.children.length; ++i)
            highest = Math.max(highest, grid.children[i].implicitHeight)
        return highest
    }

    widget: viewModel.scroll

    Item {
        id: grid
        height: view.viewModel.height(tiles.count, view.tilesPerRow, view.tileHeight)

        Repeater {
            id: tiles
            model: view.viewModel.tiles

            RowLayer {
                id: tile
                required property int index
                readonly property rect area: view.viewModel.tileArea(index, view.width, view.tilesPerRow, view.tileHeight)

                x: Math.round(area.x)
                y: -area.y
                width: Math.round(area.width)
                height: area.height
                onActiveFocusChanged: if (activeFocus) view.scrollTo(tile)
                Keys.onLeftPressed: view.moveFocus(index, -1)
                Keys.onRightPressed: view.moveFocus(index, 1)
                Keys.onUpPressed: view.moveFocus(index, -view.tilesPerRow)
                Keys.onDownPressed: view.moveFocus(index, view.tilesPerRow)
            }
        }
    }

    /// Moves the keyboard focus by `count` tiles, skipping disabled tiles.
    function moveFocus(from: int, count: int) {
        for (let i = from + count; i >= 0 && i < tiles.count; i += count) {
            const tile = (tiles.itemAt(i) as ViewLayer).item as Item
            if (tile.enabled && tile.activeFocusOnTab) {
                tile.forceActiveFocus(Qt.TabFocusReason)
                return
            }
        }
    }

    function scrollTo(tile: Item) {
        contentY = Math.max(tile.y + tile.height + Theme.gap - height, Math.min(tile.y - Theme.gap, contentY))
    }
}

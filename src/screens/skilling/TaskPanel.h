#pragma once

#include "screens/skilling/UITask.h"
#include "ui/Rows.h"
#include "ui/widgets/ScrollRect.h"

/// A scrollable grid with the tiles of a page, or of one of its tabs.
class TaskPanel : public ViewModel
{
    VIEW_MODEL(TaskPanel)
    ROWS(UITask, tiles)
    CONTROL(ScrollRect, scroll)

public:
    bool WidenLoneTile = false; ///< Widens the last tile to a full row if it is alone there.

    explicit TaskPanel(ViewModel *parent);

    /// Adds a tile in the next cell.
    template<class Tile>
    Tile &Add(TaskType type, const JobTask &task)
    {
        cells.push_back(nextCell++);
        return tiles.Add<Tile>(type, task);
    }
    void LeaveCellEmpty() { ++nextCell; }

    /// Returns the position of a tile in the grid. See `TileGrid` for the coordinates.
    Q_INVOKABLE QRectF tileArea(int tile, double width, int tilesPerRow, double tileHeight) const;
    /// Returns the height of the grid with the first `tileCount` tiles.
    Q_INVOKABLE double height(int tileCount, int tilesPerRow, double tileHeight) const;

protected:
    void OnShown() override;

private:
    int CellOf(int tile) const;
    bool IsAlone(int tile, int tilesPerRow) const;

    std::vector<int> cells; ///< The number of the grid cell that contains each tile.
    int nextCell = 0;
    bool wasShown = false;
};

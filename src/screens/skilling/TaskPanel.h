#pragma once

#include "screens/skilling/UITask.h"
#include "ui/Rows.h"
#include "ui/widgets/ScrollRect.h"

/// The tiles of a page, or of one of its tabs, in a grid that scrolls.
class TaskPanel : public Screen
{
    SCREEN(TaskPanel)
    ROWS(UITask, tiles)
    CONTROL(ScrollRect, scroll)

public:
    bool WidenLoneTile = false; ///< the last one, when it has a row to itself

    explicit TaskPanel(Screen *parent);

    /// Puts a tile into the next cell.
    template<class Tile>
    Tile &Add(TaskType type, const JobTask &task)
    {
        cells.push_back(nextCell++);
        return tiles.Add<Tile>(type, task);
    }
    void LeaveCellEmpty() { ++nextCell; }

    /// Where a tile lies in a grid of the view's measures; see `TileGrid`.
    Q_INVOKABLE QRectF place(int tile, double width, int tilesPerRow, double tileHeight) const;
    /// How high that grid is with so many of the tiles.
    Q_INVOKABLE double height(int tileCount, int tilesPerRow, double tileHeight) const;

protected:
    void OnShown() override;

private:
    int CellOf(int tile) const;
    bool IsAlone(int tile, int tilesPerRow) const;

    std::vector<int> cells; ///< of each tile
    int nextCell = 0;
    bool wasShown = false;
};

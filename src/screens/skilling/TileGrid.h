#pragma once

#include <QRectF>

/// Calculates the layout of a grid with tiles of equal size. Cells are numbered row by row, starting at 0.
struct TileGrid {
    static constexpr double Gap = 10;

    double Width = 0;
    int TilesPerRow = 1;
    double TileHeight = 0;

    /// Returns the position of a cell relative to the upper left corner. y grows upwards, so it is negative
    /// for every cell.
    QRectF CellArea(int cell) const;
    /// Returns the height of the grid, including the gap below the last tile. `lastTakenCell` is -1 for a
    /// grid without tiles.
    double Height(int lastTakenCell) const;
};

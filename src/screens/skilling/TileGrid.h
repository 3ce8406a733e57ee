#pragma once

#include <QRectF>

/// Calculates the layout of a grid with tiles of equal size. Cells are numbered row by row, starting at 0.
struct TileGrid {
    static constexpr double Gap = 10;

    double Width = 0;
    int TilesPerRow = 1;
    double TileHeight = 0;

    /// Relative to the upper left corner. y grows upwards, so it is negative for every cell.
    QRectF Place(int cell) const;
    /// Includes the gap below the last tile. Pass -1 for a grid without tiles.
    double Height(int lastTakenCell) const;
};

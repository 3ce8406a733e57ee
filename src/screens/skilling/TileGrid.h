#pragma once

#include <QRectF>

/// Tiles of one size in rows, with a gap around each. Cells are numbered along the rows from 0.
struct TileGrid {
    static constexpr double Gap = 10;

    double Width = 0;
    int TilesPerRow = 1;
    double TileHeight = 0;

    /// Measured from the upper left corner; y grows upwards, so all cells lie below 0.
    QRectF Place(int cell) const;
    /// Down to the gap under the last tile: empty cells behind it take no room. -1 for a grid without tiles.
    double Height(int lastTakenCell) const;
};

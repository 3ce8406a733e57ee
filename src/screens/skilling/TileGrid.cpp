#include "screens/skilling/TileGrid.h"

QRectF TileGrid::CellArea(int cell) const
{
    const double tileWidth = (Width - Gap * (TilesPerRow + 1)) / TilesPerRow;
    const int column = cell % TilesPerRow;
    const int row = cell / TilesPerRow;
    return {Gap + column * (tileWidth + Gap), -Gap - row * (TileHeight + Gap), tileWidth, TileHeight};
}

double TileGrid::Height(int lastTakenCell) const
{
    return lastTakenCell < 0 ? Gap : -CellArea(lastTakenCell).y() + TileHeight + Gap;
}

#include "screens/skilling/TileGrid.h"

#include <gtest/gtest.h>

TEST(TileGridTest, PlacesTilesInRowsWithAGapAround)
{
    const TileGrid grid{.Width = 850, .TilesPerRow = 4, .TileHeight = 210};
    const std::pair<int, QPointF> cells[] = {{0, {10, -10}},  {1, {220, -10}},  {2, {430, -10}},
                                             {3, {640, -10}}, {5, {220, -230}}, {8, {10, -450}}};
    for (const auto &[cell, corner] : cells)
        EXPECT_EQ(grid.CellArea(cell), QRectF(corner, QSizeF(200, 210))) << cell;
    EXPECT_EQ(grid.Height(8), 670);
    EXPECT_EQ(grid.Height(7), 450);
    EXPECT_EQ(grid.Height(-1), 10);
}

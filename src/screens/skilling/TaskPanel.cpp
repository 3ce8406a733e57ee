#include "screens/skilling/TaskPanel.h"

#include "screens/skilling/TileGrid.h"
#include "ui/navigation/TutorialState.h"

namespace
{
/// Tiles per row on a desktop. Phones have fewer.
constexpr int DesktopTilesPerRow = 4;
} // namespace

TaskPanel::TaskPanel(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(TutorialState::OnStageChanged, [this] {
        if (TutorialState::IsCompleted())
            scroll.SetLocked(false);
    });
}

void TaskPanel::OnShown()
{
    // On the first visit, the tutorial highlights the tile of a task without costs. The panel is locked, so
    // that this tile cannot be scrolled away.
    bool isLocked = false;
    if (!std::exchange(wasShown, true) && !TutorialState::IsCompleted())
        for (const UITask &tile : tiles)
            isLocked = isLocked || tile.Task.Costs.empty();
    scroll.SetLocked(isLocked);
}

QRectF TaskPanel::tileArea(int tile, double width, int tilesPerRow, double tileHeight) const
{
    auto area = TileGrid{width, tilesPerRow, tileHeight}.CellArea(CellOf(tile));
    // Widens the last tile if it is alone in its row, both in this layout and in the desktop's.
    if (WidenLoneTile && IsAlone(tile, tilesPerRow) && IsAlone(tile, DesktopTilesPerRow))
        area.setWidth(width - 2 * TileGrid::Gap);
    return area;
}

double TaskPanel::height(int tileCount, int tilesPerRow, double tileHeight) const
{
    return TileGrid{.TilesPerRow = tilesPerRow, .TileHeight = tileHeight}.Height(CellOf(tileCount - 1));
}

/// Returns the number of the grid cell that contains the tile, or -1 if the tile does not exist. The view may
/// still request a tile that was just removed.
int TaskPanel::CellOf(int tile) const
{
    return tile >= 0 && size_t(tile) < cells.size() ? cells[size_t(tile)] : -1;
}

bool TaskPanel::IsAlone(int tile, int tilesPerRow) const
{
    return size_t(tile) + 1 == cells.size() && CellOf(tile) % tilesPerRow == 0;
}

#pragma once

class QPainter;

/// What stands on the coast behind the sign-in: stars, a village with lit windows, and the lighthouse.
namespace LobbyPainter
{
/// On a picture of 1280 × 720 units with the horizon at 430.
void Paint(QPainter &painter);
} // namespace LobbyPainter

#pragma once

class QPainter;

/// Paints the foreground of the sign-in screen's background: stars, a village with lit windows, and a
/// lighthouse.
namespace LobbyPainter
{
/// The painter's coordinates have to be 1280 × 720 units, with the horizon at y = 430.
void Paint(QPainter &painter);
} // namespace LobbyPainter

#pragma once

class QPainter;

/// Paints details of the sign-in screen's background: stars, a village with lit windows, and a lighthouse.
namespace LobbyPainter
{
/// Paints all details onto a landscape of 1280 × 720 units, in which the horizon is at y = 430.
void Paint(QPainter &painter);
} // namespace LobbyPainter

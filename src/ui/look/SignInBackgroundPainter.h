#pragma once

class QPainter;

/// Paints details of the sign-in screen's background: stars, a village with lit windows, and a lighthouse.
namespace SignInBackgroundPainter
{
/// Paints the details onto a landscape of 1280 × 720 units, in which the horizon is at y = 430.
void PaintDetails(QPainter &painter);
} // namespace SignInBackgroundPainter

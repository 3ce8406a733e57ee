#pragma once

class QPainter;

namespace SignInBackgroundPainter
{
/// Paints the stars, village and lighthouse of the sign-in screen onto a landscape of 1280 × 720 units, in
/// which the horizon is at y = 430.
void PaintDetails(QPainter &painter);
} // namespace SignInBackgroundPainter

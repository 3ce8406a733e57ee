#include "ui/look/ThinLine.h"

#include "ui/look/Theme.h"

ThinLine::ThinLine()
{
    static const QColor line = Theme::Color("line");
    color = line;
    setImplicitSize(1, 1);
    connect(this, &ThinLine::colorChanged, this, &QQuickItem::update);
}

std::vector<PaintedItem::Piece> ThinLine::Pieces(double pixelsPerUnit) const
{
    const auto whole = [pixelsPerUnit](double size) { return std::max(1, qRound(size * pixelsPerUnit)); };
    if (width() <= 0 || height() <= 0)
        return {};
    return {{.Part = {0, 0, whole(width()), whole(height())}, .Color = color}};
}

#include "ui/look/PaintedSurface.h"

#include "ui/look/PictureProvider.h"
#include "ui/look/SurfacePainter.h"
#include "ui/look/Theme.h"

PaintedSurface::PaintedSurface()
{
    static const QColor hover = Theme::Color("hover"), deep = Theme::Color("darkest");
    fillColor = hover;
    undersideColor = deep;
    connect(this, &PaintedSurface::fillColorChanged, this, &QQuickItem::update);
    connect(this, &PaintedSurface::lookChanged, this, &QQuickItem::update);
}

QString PaintedSurface::Description(double pixelsPerUnit) const
{
    const auto top = topColor.isValid() ? topColor : fillColor.lighter(110);
    const auto bottom = bottomColor.isValid() ? bottomColor : fillColor.darker(107);
    QStringList description{QString::number(pixelsPerUnit), QString::number(height())};
    for (const int size : {radius, undersideHeight, pressDepth})
        description += QString::number(size);
    description += shadow;
    for (const auto &color : {top, bottom, undersideColor, borderColor})
        description += color.name(QColor::HexArgb);
    description += QString::number(borderWidth);
    description += gloss ? "true" : "false";
    return description.join(',');
}

/// Returns the parts of the background's picture: the left end, the middle as often as needed, and the right
/// end. Repeating the middle is much faster than stretching the picture.
std::vector<PaintedItem::Piece> PaintedSurface::Pieces(double pixelsPerUnit) const
{
    if (width() <= 0 || height() <= 0)
        return {};
    constexpr int middle = SurfacePainter::MiddleWidth;
    const auto picture = PictureProvider::Get("plank/" + Description(pixelsPerUnit));
    const int shadowMargin = SurfacePainter::ShadowMargin(shadow, pixelsPerUnit);
    const int width = std::max(1, qRound(this->width() * pixelsPerUnit)) + 2 * shadowMargin;
    const int endWidth = (picture.width() - middle) / 2;
    const int end = std::max(width - endWidth, width / 2); // x coordinate of the right end

    std::vector<Piece> pieces;
    const auto add = [&](int sourceX, int partWidth, int x) {
        // Limits the height of each piece, because Qt splits higher pieces among threads, which takes longer
        // than painting them.
        constexpr int maxHeight = 64;
        for (int y = 0; y < picture.height(); y += maxHeight)
            pieces.push_back({picture,
                              {sourceX, y, partWidth, std::min(maxHeight, picture.height() - y)},
                              {x - shadowMargin, y - shadowMargin}});
    };
    const int begin = std::min(endWidth + middle, end);
    add(0, begin, 0);
    for (int x = begin; x < end; x += middle)
        add(endWidth, std::min(middle, end - x), x);
    add(picture.width() - (width - end), width - end, end);
    return pieces;
}

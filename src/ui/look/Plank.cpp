#include "ui/look/Plank.h"

#include "ui/look/Pictures.h"
#include "ui/look/PlankPainter.h"
#include "ui/look/Theme.h"

Plank::Plank()
{
    static const QColor hover = Theme::Color("hover"), deep = Theme::Color("deep");
    face = hover;
    lip = deep;
    connect(this, &Plank::faceChanged, this, &QQuickItem::update);
    connect(this, &Plank::lookChanged, this, &QQuickItem::update);
}

QString Plank::Description(double pixelsPerUnit) const
{
    const auto top = upper.isValid() ? upper : face.lighter(110);
    const auto bottom = lower.isValid() ? lower : face.darker(107);
    QStringList words{QString::number(pixelsPerUnit), QString::number(height())};
    for (const int size : {radius, depth, sunk})
        words += QString::number(size);
    words += shadow;
    for (const auto &color : {top, bottom, lip, edge})
        words += color.name(QColor::HexArgb);
    words += QString::number(edgeWidth);
    words += gloss ? "true" : "false";
    return words.join(',');
}

/// The ends as they were painted, and between them the middle again and again: much faster than to stretch
/// it.
std::vector<PaintedItem::Piece> Plank::Pieces(double pixelsPerUnit) const
{
    if (width() <= 0 || height() <= 0)
        return {};
    const auto description = Description(pixelsPerUnit);
    const auto picture = Pictures::Of("plank/" + description);
    const int room = qRound(PlankPainter::Room(shadow) * pixelsPerUnit);
    const int width = qRound((this->width() + 2 * PlankPainter::Room(shadow)) * pixelsPerUnit);
    const int cap = (picture.width() - PlankPainter::Middle) / 2;
    const int end = std::max(width - cap, width / 2); // where the right end begins
    const int height = picture.height();

    std::vector<Piece> pieces;
    const auto add = [&](const QImage &from, const QRect &part, int x, int y) {
        pieces.push_back({from, part, {x - room, y - room}});
    };
    const int begin = std::min(cap, end);
    add(picture, {0, 0, begin, height}, 0, 0);
    add(picture, {picture.width() - (width - end), 0, width - end, height}, end, 0);
    // What lies under the solid part of a large board need not be drawn.
    const auto body = height < 100 ? QImage() : Pictures::Of("body/" + description);
    const int top = body.offset().y(), foot = top + body.height();
    for (int x = begin; x < end; x += PlankPainter::Middle) {
        const int part = std::min(PlankPainter::Middle, end - x);
        if (top > 0)
            add(picture, {cap, 0, part, top}, x, 0);
        if (!body.isNull())
            add(body, {0, 0, part, body.height()}, x, top);
        if (foot < height)
            add(picture, {cap, foot, part, height - foot}, x, foot);
    }
    return pieces;
}

#include "ui/PlankPainter.h"

#include <QColor>
#include <QPainter>

#include "ui/Theme.h"

namespace
{
struct Shadow {
    int blur = 0;
    int drop = 0;
    QColor color;
};

Shadow ShadowOf(const QString &name)
{
    if (name == "panel")
        return {14, 6, QColor(0, 0, 0, 153)};
    if (name == "popup")
        return {30, 12, QColor(0, 0, 0, 191)};
    if (name == "float")
        return {16, 6, QColor(0, 0, 0, 178)};
    if (name != "glow")
        return {};
    auto color = Theme::Color("lamp");
    color.setAlphaF(0.55f);
    return {12, 0, color};
}

/// One pass of a running mean over a line of the mask.
void Smear(uchar *line, int count, qsizetype step, int reach, std::vector<uchar> &copy)
{
    copy.resize(size_t(count));
    for (int i = 0; i < count; ++i)
        copy[size_t(i)] = line[i * step];
    const auto at = [&](int i) { return i < 0 || i >= count ? 0 : int(copy[size_t(i)]); };
    int sum = 0;
    for (int i = -reach; i <= reach; ++i)
        sum += at(i);
    for (int i = 0; i < count; ++i) {
        line[i * step] = uchar(sum / (2 * reach + 1));
        sum += at(i + reach + 1) - at(i - reach);
    }
}

/// Three running means come close to a bell curve.
void Blur(QImage &mask, double blur)
{
    const int reach = std::max(1, int(std::lround(blur / 2)) - 1);
    std::vector<uchar> copy;
    for (int pass = 0; pass < 3; ++pass) {
        for (int y = 0; y < mask.height(); ++y)
            Smear(mask.scanLine(y), mask.width(), 1, reach, copy);
        for (int x = 0; x < mask.width(); ++x)
            Smear(mask.bits() + x, mask.height(), mask.bytesPerLine(), reach, copy);
    }
}

void PaintShadow(QImage &picture, const Shadow &shadow, const QRectF &board, double radius, double pixels)
{
    QImage mask(picture.size(), QImage::Format_Alpha8);
    mask.fill(0);
    {
        QPainter painter(&mask);
        painter.setRenderHint(QPainter::Antialiasing);
        painter.scale(pixels, pixels);
        painter.setPen(Qt::NoPen);
        painter.setBrush(Qt::black);
        painter.drawRoundedRect(board.translated(0, shadow.drop), radius, radius);
    }
    Blur(mask, shadow.blur * pixels);
    QImage colored(picture.size(), QImage::Format_ARGB32_Premultiplied);
    colored.fill(shadow.color);
    colored.setAlphaChannel(mask);
    QPainter painter(&picture);
    painter.setOpacity(shadow.color.alphaF());
    painter.drawImage(0, 0, colored);
}
} // namespace

int PlankPainter::Room(const QString &shadow)
{
    const auto [blur, drop, color] = ShadowOf(shadow);
    return blur + drop;
}

int PlankPainter::Cap(const QString &shadow, int radius)
{
    return Room(shadow) + ShadowOf(shadow).blur + radius + 1;
}

QImage PlankPainter::Paint(const QString &board)
{
    const auto part = board.split(',');
    if (part.size() != 11)
        return {};
    const double pixels = part[0].toDouble();
    const double height = part[1].toDouble();
    const double depth = part[3].toDouble();
    const double sunk = part[4].toDouble();
    const auto &shadow = part[5];
    const QColor face(part[6]), lip(part[7]), edge(part[8]);
    const double edgeWidth = part[9].toDouble();
    const bool shaded = part[10] == "true";

    const int room = Room(shadow);
    const int cap = int(std::ceil(Cap(shadow, part[2].toInt()) * pixels));
    const double width = (2 * cap + 1) / pixels;
    QImage picture(2 * cap + 1, int(std::ceil((height + 2 * room) * pixels)),
                   QImage::Format_ARGB32_Premultiplied);
    picture.fill(Qt::transparent);
    const QRectF whole(room, room, width - 2 * room, height);
    const double radius = std::min(part[2].toDouble(), (height - depth) / 2);
    if (room > 0)
        PaintShadow(picture, ShadowOf(shadow), whole, radius, pixels);

    QPainter painter(&picture);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.scale(pixels, pixels);
    painter.setPen(Qt::NoPen);
    const auto top = whole.adjusted(0, sunk, 0, -depth);
    if (depth > 0) {
        painter.setBrush(lip);
        painter.drawRoundedRect(top.translated(0, depth), radius, radius);
    }
    QLinearGradient light(top.topLeft(), top.bottomLeft());
    light.setColorAt(0, shaded ? face.lighter(110) : face);
    light.setColorAt(1, shaded ? face.darker(107) : face);
    painter.setBrush(light);
    painter.drawRoundedRect(top, radius, radius);
    if (edgeWidth > 0) {
        const double half = edgeWidth / 2;
        painter.setBrush(Qt::NoBrush);
        painter.setPen(QPen(edge, edgeWidth));
        painter.drawRoundedRect(top.adjusted(half, half, -half, -half), radius - half, radius - half);
    }
    if (shaded)
        painter.fillRect(
            QRectF(top.x() + radius, top.y() + std::max(1.0, edgeWidth), top.width() - 2 * radius, 1),
            QColor(255, 255, 255, 31));
    return picture;
}

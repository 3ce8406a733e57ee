#include "ui/look/SurfacePainter.h"

#include <QColor>
#include <QPainter>

#include "ui/look/Theme.h"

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
    auto color = Theme::Color("accent");
    color.setAlphaF(0.55f);
    return {12, 0, color};
}

/// Replaces each pixel of a line by the average of the pixels up to `distance` away. `step` is the number of
/// bytes between two pixels of the line.
void BlurLine(uchar *line, int count, qsizetype step, int distance, std::vector<uchar> &copy)
{
    copy.resize(size_t(count));
    for (int i = 0; i < count; ++i)
        copy[size_t(i)] = line[i * step];
    const auto valueAt = [&](int i) { return i < 0 || i >= count ? 0 : int(copy[size_t(i)]); };
    int sum = 0;
    for (int i = -distance; i <= distance; ++i)
        sum += valueAt(i);
    for (int i = 0; i < count; ++i) {
        line[i * step] = uchar(sum / (2 * distance + 1));
        sum += valueAt(i + distance + 1) - valueAt(i - distance);
    }
}

/// Blurs the mask with three averages in each direction, which is close to a Gaussian blur.
void Blur(QImage &mask, double blur)
{
    const int distance = std::max(1, int(std::lround(blur / 2)) - 1);
    std::vector<uchar> copy;
    for (int pass = 0; pass < 3; ++pass) {
        for (int y = 0; y < mask.height(); ++y)
            BlurLine(mask.scanLine(y), mask.width(), 1, distance, copy);
        for (int x = 0; x < mask.width(); ++x)
            BlurLine(mask.bits() + x, mask.height(), mask.bytesPerLine(), distance, copy);
    }
}

/// Paints the shadow of a button or panel. `area` is the position of the button or panel and
/// `radius` the radius of its corners, both in physical pixels.
void PaintShadow(QImage &picture, const Shadow &shadow, const QRectF &area, double radius,
                 double pixelsPerUnit)
{
    QImage mask(picture.size(), QImage::Format_Alpha8);
    mask.fill(0);
    {
        QPainter painter(&mask);
        painter.setRenderHint(QPainter::Antialiasing);
        painter.setPen(Qt::NoPen);
        painter.setBrush(Qt::black);
        painter.drawRoundedRect(area.translated(0, shadow.drop * pixelsPerUnit), radius, radius);
    }
    Blur(mask, shadow.blur * pixelsPerUnit);
    QImage colored(picture.size(), QImage::Format_ARGB32_Premultiplied);
    colored.fill(shadow.color);
    colored.setAlphaChannel(mask);
    QPainter painter(&picture);
    painter.setOpacity(shadow.color.alphaF());
    painter.drawImage(0, 0, colored);
}
} // namespace

int SurfacePainter::ShadowMargin(const QString &shadow, double pixelsPerUnit)
{
    const auto [blur, drop, color] = ShadowOf(shadow);
    return qRound((blur + drop) * pixelsPerUnit);
}

namespace
{
/// The style of a button's or panel's background, with sizes in physical pixels.
struct SurfaceStyle {
    double glossHeight, height, radius, undersideHeight, pressDepth;
    QColor top, bottom, underside, border;
    double borderWidth;
    bool gloss;
};

void PaintFace(QPainter &painter, const SurfaceStyle &style, const QRectF &face)
{
    if (style.undersideHeight > 0) {
        painter.setBrush(style.underside);
        painter.drawRoundedRect(face.translated(0, style.undersideHeight), style.radius, style.radius);
    }
    QLinearGradient light(face.topLeft(), face.bottomLeft());
    light.setColorAt(0, style.top);
    light.setColorAt(1, style.bottom);
    painter.setBrush(light);
    painter.drawRoundedRect(face, style.radius, style.radius);
    if (style.borderWidth > 0) {
        const double half = style.borderWidth / 2;
        painter.setBrush(Qt::NoBrush);
        painter.setPen(QPen(style.border, style.borderWidth));
        painter.drawRoundedRect(face.adjusted(half, half, -half, -half), style.radius - half,
                                style.radius - half);
    }
    if (style.gloss)
        painter.fillRect(QRectF(face.x() + style.radius,
                                face.y() + std::max(style.glossHeight, style.borderWidth),
                                face.width() - 2 * style.radius, style.glossHeight),
                         QColor(255, 255, 255, 31));
}
} // namespace

QImage SurfacePainter::Paint(const QString &description)
{
    const auto values = description.split(',');
    if (values.size() != 12)
        return {};
    const double pixelsPerUnit = values[0].toDouble();
    const auto toWholePixels = [&](int index) {
        const double units = values[index].toDouble();
        return units > 0 ? std::max(1.0, std::round(units * pixelsPerUnit)) : 0;
    };
    const auto &shadow = values[5];
    SurfaceStyle style{std::max(1.0, std::round(pixelsPerUnit)),
                       toWholePixels(1),
                       toWholePixels(2),
                       toWholePixels(3),
                       toWholePixels(4),
                       QColor(values[6]),
                       QColor(values[7]),
                       QColor(values[8]),
                       QColor(values[9]),
                       toWholePixels(10),
                       values[11] == "true"};
    const int shadowMargin = ShadowMargin(shadow, pixelsPerUnit);
    const int endWidth =
        shadowMargin + int(std::ceil((ShadowOf(shadow).blur + 1) * pixelsPerUnit + style.radius));
    style.radius = std::min(style.radius, (style.height - style.undersideHeight) / 2);

    QImage picture(2 * endWidth + MiddleWidth, int(style.height) + 2 * shadowMargin,
                   QImage::Format_ARGB32_Premultiplied);
    picture.fill(Qt::transparent);
    const QRectF area(shadowMargin, shadowMargin, picture.width() - 2 * shadowMargin, style.height);
    if (shadowMargin > 0)
        PaintShadow(picture, ShadowOf(shadow), area, style.radius, pixelsPerUnit);

    QPainter painter(&picture);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(Qt::NoPen);
    PaintFace(painter, style, area.adjusted(0, style.pressDepth, 0, -style.undersideHeight));
    return picture;
}

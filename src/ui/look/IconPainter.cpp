#include "ui/look/IconPainter.h"

#include <QCache>
#include <QPainter>
#include <QSvgRenderer>
#include <QtMath>

#include <array>
#include <unordered_map>

#include "base/Log.h"

namespace
{
using Shades = std::array<const char *, 3>; ///< light, middle, dark

const std::unordered_map<std::string, Shades> palettes{
    {"copper", {"#f4b48b", "#d7885a", "#a25232"}},  {"tin", {"#dae7ed", "#b0c1c7", "#7c8d90"}},
    {"bronze", {"#eecb95", "#d0a260", "#9e6b2f"}},  {"iron", {"#b9cad5", "#8da2ae", "#597079"}},
    {"steel", {"#d2e8f8", "#a6c3d4", "#708f9c"}},   {"silver", {"#edf7fb", "#cddade", "#97a4a7"}},
    {"gold", {"#ffed95", "#edc14d", "#be8700"}},    {"coal", {"#a6b0b6", "#7c888f", "#4b585d"}},
    {"timber", {"#e3bc96", "#c59366", "#925e3a"}},  {"bark", {"#c8a68f", "#a67b62", "#744937"}},
    {"leather", {"#d8a98d", "#b77c5e", "#834935"}}, {"cloth", {"#a8c7ed", "#78a3cf", "#3f7196"}},
    {"leaf", {"#b2e19d", "#8cbc62", "#68831b"}},    {"moss", {"#afbf8c", "#8d9a59", "#646520"}},
    {"berry", {"#ff968f", "#e75f66", "#aa2446"}},   {"flesh", {"#ffbeb0", "#e39287", "#aa5e5f"}},
    {"roast", {"#e8ab86", "#c97c54", "#93472c"}},   {"fish", {"#b5e0ed", "#85bbc9", "#50888f"}},
    {"bone", {"#fcf5e0", "#e4dac1", "#b0a38c"}},    {"ember", {"#ffb880", "#fa8746", "#c24e1f"}},
    {"frost", {"#d2feff", "#a7dfed", "#71a9b1"}},   {"heather", {"#d6b3f4", "#b08ada", "#745ba8"}},
    {"sea", {"#89dbde", "#49b8b8", "#00847b"}},     {"honey", {"#ffde93", "#ebb353", "#ba7917"}},
    {"paper", {"#fff4d7", "#e7d6b3", "#b39e7f"}}};

/// Returns the SVG outline of an icon. Outlines are cached, because many items share one, and parsing it
/// takes longer than painting it.
QSvgRenderer &Outline(const QString &icon)
{
    thread_local QCache<QString, QSvgRenderer> outlines(100);
    if (!outlines.contains(icon))
        outlines.insert(icon, new QSvgRenderer(":/icons/" + icon + ".svg"));
    return *outlines.object(icon);
}

/// Paints the icon's outline filled with black, on a transparent background.
QImage PaintSilhouette(const QString &icon, int pixels, double inset)
{
    QImage silhouette(pixels, pixels, QImage::Format_ARGB32_Premultiplied);
    silhouette.fill(Qt::transparent);
    auto &outline = Outline(icon);
    if (!outline.isValid()) {
        Log::Error("There is no icon \"" + icon.toStdString() + "\".");
        return silhouette;
    }
    QPainter painter(&silhouette);
    painter.setRenderHint(QPainter::Antialiasing);
    outline.render(&painter, QRectF(inset, inset, pixels - 2 * inset, pixels - 2 * inset));
    return silhouette;
}

QImage Filled(const QImage &silhouette, const QBrush &brush)
{
    QImage filled = silhouette;
    QPainter painter(&filled);
    painter.setCompositionMode(QPainter::CompositionMode_SourceIn);
    painter.fillRect(filled.rect(), brush);
    return filled;
}
} // namespace

QImage IconPainter::Flat(const QString &icon, int pixels, const QColor &color)
{
    return Filled(PaintSilhouette(icon, pixels, 0), color);
}

bool IconPainter::IsPalette(const QString &name)
{
    return palettes.contains(name.toStdString());
}

QImage IconPainter::Painted(const QString &icon, int pixels, const QString &iconPalette)
{
    const auto found = palettes.find(iconPalette.toStdString());
    const auto &[light, mid, dark] = found == palettes.end() ? palettes.at("iron") : found->second;
    const double rimWidth = pixels / 30.0;
    const auto silhouette = PaintSilhouette(icon, pixels, rimWidth);

    QImage picture(pixels, pixels, QImage::Format_ARGB32_Premultiplied);
    picture.fill(Qt::transparent);
    QPainter painter(&picture);
    painter.setRenderHint(QPainter::SmoothPixmapTransform);
    const auto outline = Filled(silhouette, QColor(dark).darker(420));
    // Draws a dark rim around the icon: copies of its outline, moved by the width of the rim in all
    // directions. The copies are less than a pixel apart, so that the rim is smooth at sharp corners.
    const int steps = std::max(16, qCeil(2 * M_PI * rimWidth));
    for (int step = 0; step < steps; ++step) {
        const double angle = 2 * M_PI * step / steps;
        painter.drawImage(QPointF(rimWidth * qCos(angle), rimWidth * qSin(angle)), outline);
    }

    QLinearGradient body(0, rimWidth, 0, pixels - rimWidth);
    body.setColorAt(0, light);
    body.setColorAt(0.5, mid);
    body.setColorAt(1, dark);
    painter.drawImage(0, 0, Filled(silhouette, body));

    QImage upperRim = Filled(silhouette, QColor(light));
    QPainter cutter(&upperRim);
    cutter.setRenderHint(QPainter::SmoothPixmapTransform);
    cutter.setCompositionMode(QPainter::CompositionMode_DestinationOut);
    cutter.drawImage(QPointF(0, pixels / 48.0), silhouette);
    cutter.end();
    painter.setOpacity(0.75);
    painter.drawImage(0, 0, upperRim);
    return picture;
}

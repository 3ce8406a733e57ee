#include "ui/look/SignInBackgroundPainter.h"

#include <QPainter>
#include <QPainterPath>

#include <random>

namespace
{
const QColor land("#0a1d21");
const QColor lamp("#ffd08a");

void Glow(QPainter &painter, QPointF middle, double radius, double strength)
{
    QRadialGradient glow(middle, radius);
    auto color = lamp;
    color.setAlphaF(float(strength));
    glow.setColorAt(0, color);
    color.setAlphaF(float(strength * 0.3));
    glow.setColorAt(0.4, color);
    color.setAlphaF(0);
    glow.setColorAt(1, color);
    painter.fillRect(QRectF(middle.x() - radius, middle.y() - radius, 2 * radius, 2 * radius), glow);
}

void PaintStars(QPainter &painter)
{
    std::mt19937 random(5);
    const auto randomFraction = [&] { return double(random()) / double(std::mt19937::max()); };
    for (int i = 0; i < 110; ++i) {
        const double y = 250 * randomFraction() * randomFraction();
        QColor color("#e8f0e6");
        color.setAlphaF(float((0.15 + 0.6 * randomFraction()) * (1 - y / 260)));
        const double size = randomFraction() < 0.12 ? 2 : 1.2;
        painter.fillRect(QRectF(1280 * randomFraction(), y, size, size), color);
    }
}

void PaintHouse(QPainter &painter, double x, double ground, double width, double height, bool lit)
{
    QPainterPath house(QPointF(x, ground));
    house.lineTo(x, ground - height + width * 0.3);
    house.lineTo(x + width / 2, ground - height);
    house.lineTo(x + width, ground - height + width * 0.3);
    house.lineTo(x + width, ground);
    painter.fillPath(house, land);
    if (!lit)
        return;
    const QPointF window(x + width * 0.55, ground - height * 0.45);
    Glow(painter, window, 15, 0.55);
    painter.fillRect(QRectF(window.x() - 2, window.y() - 2, 4, 4), QColor("#ffe6b0"));
    if (ground > 440)
        return; // houses on the rock have no reflection in the water
    auto color = lamp;
    for (int i = 0; i < 9; ++i) {
        color.setAlphaF(0.5f - 0.05f * float(i));
        painter.fillRect(QRectF(window.x() - 2 - i / 3.0, 446 + 7 * i, 4 + i / 1.5, 1.6), color);
    }
}

void PaintVillage(QPainter &painter)
{
    QPainterPath island(QPointF(548, 442));
    island.cubicTo(600, 438, 640, 434, 720, 434);
    island.cubicTo(800, 434, 840, 440, 888, 442);
    island.closeSubpath();
    painter.fillPath(island, land);
    PaintHouse(painter, 582, 438, 26, 30, true);
    PaintHouse(painter, 618, 438, 20, 31, true);
    PaintHouse(painter, 646, 438, 30, 30, true);
    PaintHouse(painter, 690, 438, 20, 33, true);
    PaintHouse(painter, 718, 438, 28, 31, false);
    PaintHouse(painter, 762, 438, 22, 26, true);
    PaintHouse(painter, 794, 438, 26, 31, true);
    PaintHouse(painter, 834, 438, 18, 22, true);
}

void PaintBeam(QPainter &painter, QPointF lantern, QPointF upper, QPointF lower)
{
    QPainterPath beam(lantern);
    beam.lineTo(upper);
    beam.lineTo(lower);
    beam.closeSubpath();
    QLinearGradient fade(lantern, upper);
    auto color = lamp;
    color.setAlphaF(0.4f);
    fade.setColorAt(0, color);
    color.setAlphaF(0);
    fade.setColorAt(1, color);
    painter.fillPath(beam, fade);
}

void PaintHeadland(QPainter &painter)
{
    QPainterPath rock(QPointF(926, 518));
    for (const auto &[x, y] : {std::pair(960, 510),
                               {985, 508},
                               {1003, 498},
                               {1018, 489},
                               {1032, 486},
                               {1046, 472},
                               {1058, 462},
                               {1164, 462},
                               {1178, 450},
                               {1196, 447},
                               {1214, 434},
                               {1236, 425},
                               {1256, 412},
                               {1268, 399},
                               {1281, 400},
                               {1281, 526},
                               {1200, 528},
                               {1060, 523}})
        rock.lineTo(x, y);
    rock.closeSubpath();
    painter.fillPath(rock, land);
}

void PaintLighthouse(QPainter &painter)
{
    const QPointF lantern(1092, 331);
    PaintBeam(painter, lantern, {520, 252}, {520, 356});
    PaintBeam(painter, lantern, {1281, 304}, {1281, 342});
    Glow(painter, lantern, 95, 0.75);

    const auto tower = [](double top, double bottom) {
        const auto half = [](double y) { return 9.5 + (y - 346) * 0.045; };
        QPainterPath part(QPointF(1092 - half(top), top));
        part.lineTo(1092 + half(top), top);
        part.lineTo(1092 + half(bottom), bottom);
        part.lineTo(1092 - half(bottom), bottom);
        return part;
    };
    QLinearGradient round(1078, 0, 1107, 0);
    round.setColorAt(0, "#6f8783");
    round.setColorAt(1, "#12282c");
    painter.fillPath(tower(346, 466), round);
    painter.fillPath(tower(370, 398), QColor(186, 82, 60, 190));
    painter.fillRect(QRectF(1079, 342, 26, 4), QColor("#8a6f48"));
    painter.fillRect(QRectF(1085, 324, 14, 18), QColor("#fff0cf"));
    painter.fillRect(QRectF(1091, 324, 2, 18), land);
    QPainterPath roof(QPointF(1082, 325));
    roof.lineTo(1092, 312);
    roof.lineTo(1102, 325);
    painter.fillPath(roof, land);
}
} // namespace

void SignInBackgroundPainter::PaintDetails(QPainter &painter)
{
    PaintStars(painter);
    PaintVillage(painter);
    PaintHeadland(painter);
    PaintLighthouse(painter);
    PaintHouse(painter, 1118, 463, 32, 33, true);
}

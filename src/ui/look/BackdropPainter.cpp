#include "ui/look/BackdropPainter.h"

#include <QColor>
#include <QPainter>
#include <QPainterPath>

#include <array>
#include <cmath>
#include <functional>
#include <random>
#include <vector>

#include "ui/look/SignInBackgroundPainter.h"
#include "ui/look/Theme.h"

namespace
{
struct Light {
    const char *name;
    /// Colours of the sky's gradient, with their positions from the top (0) to the horizon (1).
    std::vector<std::pair<double, const char *>> sky;
    QColor haze, foreground, light;
    int horizon; ///< y coordinate in a picture that is 720 units high
    double lightX;
    double width = 1280;
};

const std::vector<Light> &Lights()
{
    static const std::vector<Light> lights{
        {"lobby",
         {{0, "#061519"},
          {0.3, "#0f2f37"},
          {0.58, "#2d5a60"},
          {0.8, "#84958a"},
          {0.92, "#dba673"},
          {1, "#f6c98a"}},
         "#6f8f8e",
         "#0a1d21",
         "#ffd79a",
         430,
         640},
        {"coast",
         {{0, "#123038"}, {0.4, "#2f5f66"}, {0.75, "#7fa39a"}, {1, "#dcc493"}},
         "#7d9f9b",
         "#10282d",
         "#f4d9a0",
         400,
         1000},
        {"dusk",
         {{0, "#1d1a21"}, {0.4, "#533c49"}, {0.75, "#bf7c75"}, {1, "#ffd3a0"}},
         "#a57e7e",
         "#1f1a1f",
         "#ffe0b8",
         288,
         1000},
        {"hearth",
         {{0, "#1a1413"}, {0.4, "#4a2a20"}, {0.75, "#b0603a"}, {1, "#f2b469"}},
         "#8f5a44",
         "#1c1413",
         "#ffd08a",
         400,
         1000},
        {"harbour",
         {{0, "#0a1c24"}, {0.4, "#1f4552"}, {0.75, "#5f8288"}, {1, "#b9b59a"}},
         "#5d7f86",
         "#0b1f25",
         "#ffe0a8",
         400,
         1000}};
    return lights;
}

QColor Mix(const QColor &a, const QColor &b, double ratio)
{
    const auto mix = [&](int from, int to) { return int(std::lround(from + (to - from) * ratio)); };
    return {mix(a.red(), b.red()), mix(a.green(), b.green()), mix(a.blue(), b.blue())};
}

/// A smooth random curve between −1 and 1. The same seed always gives the same curve.
class Noise
{
public:
    explicit Noise(unsigned seed)
    {
        std::mt19937 random(seed);
        for (auto &value : values)
            value = double(random()) / double(std::mt19937::max()) * 2 - 1;
    }
    double At(double x) const
    {
        const double cell = std::floor(x);
        const double fraction = x - cell;
        const double smooth = fraction * fraction * (3 - 2 * fraction);
        return Value(cell) + (Value(cell + 1) - Value(cell)) * smooth;
    }

private:
    double Value(double cell) const { return values[size_t(int(cell) & 255)]; }

    std::array<double, 256> values{};
};

struct Ridge {
    double height, wavelength, nearness;
    bool sharp;
};

/// Returns the height of a mountain ridge above the water at `x`.
double RidgeAt(const Ridge &ridge, const Noise &noise, double x)
{
    const double ridgeShape = noise.At(x / ridge.wavelength);
    const double details =
        noise.At(x / ridge.wavelength * 3.7 + 40) * 0.22 + noise.At(x / ridge.wavelength * 9 + 90) * 0.07;
    const double height = (ridge.sharp ? 1 - 2 * std::abs(ridgeShape) : ridgeShape) + details;
    return std::max(0.0, ridge.height * (0.7 + height));
}

/// Paints thin clouds. Each consists of four streaks of random length.
void PaintClouds(QPainter &painter, const Light &light)
{
    std::mt19937 random(21);
    const auto randomFraction = [&] { return double(random()) / double(std::mt19937::max()); };
    auto color = light.haze;
    for (int i = 0; i < 9; ++i) {
        const double x = randomFraction() * light.width, y = light.horizon * (0.2 + 0.6 * randomFraction());
        for (int streak = 0; streak < 4; ++streak) {
            color.setAlphaF(float(0.05 + 0.05 * randomFraction()));
            const double length = 120 + 260 * randomFraction();
            painter.fillRect(QRectF(x - length / 2 + 80 * randomFraction(), y + 3.0 * streak, length, 3),
                             color);
        }
    }
}

void PaintSky(QPainter &painter, const Light &light)
{
    QLinearGradient sky(0, 0, 0, light.horizon);
    for (const auto &[place, color] : light.sky)
        sky.setColorAt(place, color);
    painter.fillRect(QRectF(0, 0, light.width, light.horizon + 1), sky);

    auto color = light.light;
    QRadialGradient glow(light.lightX, light.horizon, 460);
    for (int step = 0; step <= 10; ++step) {
        // Fades the glow along a curve, because a linear gradient would have a visible edge.
        color.setAlphaF(float(0.5 * std::pow(1 - step / 10.0, 2.4)));
        glow.setColorAt(step / 10.0, color);
    }
    painter.fillRect(QRectF(0, 0, light.width, light.horizon + 1), glow);
}

void PaintRidges(QPainter &painter, const Light &light)
{
    const Ridge ridges[] = {{62, 250, 0.10, true}, {44, 160, 0.32, true}, {26, 105, 0.58, false}};
    unsigned seed = 7;
    for (const auto &ridge : ridges) {
        const Noise noise(seed += 12);
        QPainterPath shape(QPointF(0, light.horizon));
        for (int x = 0; x < light.width + 2; x += 2)
            shape.lineTo(x, light.horizon - RidgeAt(ridge, noise, x));
        shape.lineTo(light.width, light.horizon);
        const auto color = Mix(light.haze, light.foreground, ridge.nearness);
        QLinearGradient mist(0, light.horizon - ridge.height, 0, light.horizon);
        mist.setColorAt(0.25, color);
        mist.setColorAt(1, Mix(color, light.haze, 0.55));
        painter.fillPath(shape, mist);
    }
}

void PaintWater(QPainter &painter, const Light &light)
{
    const double depth = 720 - light.horizon;
    QLinearGradient water(0, light.horizon, 0, 720);
    water.setColorAt(0, light.haze);
    water.setColorAt(0.5, Mix(QColor(light.sky[1].second), light.foreground, 0.35));
    water.setColorAt(1, light.foreground);
    painter.fillRect(QRectF(0, light.horizon, light.width, depth), water);

    std::mt19937 random(3);
    const auto randomFraction = [&] { return double(random()) / double(std::mt19937::max()); };
    for (int i = 0; i < 500; ++i) {
        const double down = std::pow(randomFraction(), 1.7);
        const double spread = 60 + 420 * down;
        const double x =
            light.lightX + (randomFraction() + randomFraction() + randomFraction() - 1.5) * spread;
        const double length = (6 + 46 * randomFraction()) * (0.35 + down);
        auto color = i % 3 == 0 ? light.foreground : light.light;
        color.setAlphaF(float((0.15 + 0.45 * randomFraction()) * (1 - 0.6 * down)));
        painter.fillRect(QRectF(x - length / 2, light.horizon + 3 + down * (depth - 6), length, 0.8 + down),
                         color);
    }
}
const Light &Find(const QString &name)
{
    const auto &lights = Lights();
    const auto found =
        std::find_if(lights.begin(), lights.end(), [&](const Light &l) { return name == l.name; });
    return found == lights.end() ? lights[1] : *found;
}

void PaintCoast(QPainter &painter, const Light &light)
{
    PaintSky(painter, light);
    PaintClouds(painter, light);
    PaintRidges(painter, light);
    PaintWater(painter, light);
}

QImage PaintPart(const QString &name, QSize size, double pixelsPerUnit, double scale, double horizon,
                 const std::function<void(QPainter &, const QRectF &)> &shade)
{
    auto light = Find(name);
    const QRectF pictureArea(0, 0, size.width() / pixelsPerUnit, size.height() / pixelsPerUnit);
    QImage picture(size, QImage::Format_ARGB32_Premultiplied);
    picture.fill(Qt::transparent);
    QPainter painter(&picture);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.scale(pixelsPerUnit, pixelsPerUnit);
    QPainterPath corners;
    corners.addRoundedRect(pictureArea, 8, 8);
    painter.setClipPath(corners);

    painter.save();
    light.width = pictureArea.width() / scale;
    light.lightX = light.width * 0.74;
    painter.translate(0, pictureArea.height() * horizon);
    painter.scale(scale, scale);
    painter.translate(0, -light.horizon);
    PaintCoast(painter, light);
    painter.restore();
    shade(painter, pictureArea);
    return picture;
}
} // namespace

QImage BackdropPainter::Paint(const QString &name, QSize size)
{
    QImage picture(size, QImage::Format_RGB32);
    QPainter painter(&picture);
    painter.setRenderHint(QPainter::Antialiasing);
    // Scales the picture to fill the window. In a wide window, parts of the sky and the water are cut off.
    const double scale = std::max(size.width() / 1280.0, size.height() / 720.0);
    painter.scale(scale, scale);
    painter.translate((size.width() / scale - 1280) / 2, (size.height() / scale - 720) / 2);
    PaintCoast(painter, Find(name));
    if (name == "lobby")
        SignInBackgroundPainter::PaintDetails(painter);
    return picture;
}

QImage BackdropPainter::PaintStrip(const QString &name, QSize size, double pixelsPerUnit)
{
    const double width = size.width() / pixelsPerUnit;
    // The scale of 0.4 is small enough to show whole mountains.
    return PaintPart(name, size, pixelsPerUnit, 0.4, 0.8,
                     [width](QPainter &painter, const QRectF &pictureArea) {
                         auto dark = Theme::Color("topBar");
                         QLinearGradient shade(0, 0, width, 0);
                         dark.setAlphaF(0.97f);
                         shade.setColorAt(0, dark);
                         dark.setAlphaF(0.86f);
                         shade.setColorAt(std::min(0.9, 330 / width), dark);
                         dark.setAlphaF(0);
                         shade.setColorAt(1, dark);
                         painter.fillRect(pictureArea, shade);
                     });
}

QImage BackdropPainter::PaintHorizon(const QString &name, QSize size, double pixelsPerUnit)
{
    return PaintPart(name, size, pixelsPerUnit, 0.7, 0.72, [](QPainter &painter, const QRectF &pictureArea) {
        QLinearGradient shade(0, 0, 0, pictureArea.height());
        shade.setColorAt(0, QColor(0, 0, 0, 0));
        shade.setColorAt(0.5, QColor(0, 0, 0, 140));
        shade.setColorAt(1, QColor(0, 0, 0, 165));
        painter.setCompositionMode(QPainter::CompositionMode_DestinationIn);
        painter.fillRect(pictureArea, shade);
    });
}

#include "ui/look/PaintedIcon.h"

#include <cmath>

#include "ui/Widget.h"
#include "ui/look/PictureProvider.h"
#include "ui/look/Theme.h"

PaintedIcon::PaintedIcon()
{
    SetSize(20);
}

void PaintedIcon::SetWidget(Widget *next)
{
    if (widget == next)
        return;
    disconnect(widgetConnection);
    widget = next;
    if (widget) {
        widgetConnection = connect(widget, &Widget::lookChanged, this, &PaintedIcon::NotifyAndRepaint);
        widget->setView(this);
    }
    Q_EMIT widgetChanged();
    NotifyAndRepaint();
}

QString PaintedIcon::Name() const
{
    return name ? *name : widget ? QString::fromStdString(widget->Icon()) : QString();
}

QString PaintedIcon::IconPalette() const
{
    return iconPalette ? *iconPalette : widget ? QString::fromStdString(widget->IconPalette()) : QString();
}

QColor PaintedIcon::Color() const
{
    if (color)
        return *color;
    return widget && !widget->Color().empty() ? Theme::Color(QString::fromStdString(widget->Color()))
                                              : QColor(Qt::transparent);
}

void PaintedIcon::SetSize(int next)
{
    if (size == next)
        return;
    size = next;
    setImplicitSize(size, size);
    Q_EMIT sizeChanged();
}

std::vector<PaintedItem::Piece> PaintedIcon::Pieces(double pixelsPerUnit) const
{
    const auto iconName = Name();
    if (iconName.isEmpty() || size <= 0)
        return {};
    const auto flat = Color();
    const auto colorOrPalette = flat.alpha() > 0 ? flat.name(QColor::HexArgb) : IconPalette();
    const int pixels = int(std::ceil(size * pixelsPerUnit));
    auto picture = PictureProvider::Get(QString("icon/%1/%2?%3").arg(pixels).arg(iconName, colorOrPalette));
    if (mirror)
        picture = picture.mirrored(true, false);
    return {{picture, picture.rect(), {}}};
}

#pragma once

#include <QColor>
#include <QPointer>

#include <optional>

#include "ui/look/PaintedItem.h"

class Widget;

/// The C++ base of GIcon: draws an icon in the shades of a palette or in a single colour. Properties that
/// are not set come from the widget.
class PaintedIcon : public PaintedItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_MOC_INCLUDE("ui/Widget.h")
    Q_PROPERTY(Widget *widget READ ShownWidget WRITE SetWidget NOTIFY widgetChanged)
    Q_PROPERTY(QString name READ Name WRITE SetName NOTIFY lookChanged)
    Q_PROPERTY(
        /// The icon's colours, such as "iron" or "leaf". If not set, the widget's colours are used. If the
        /// widget has none either, the colours from `IconTable` are used.
        QString iconPalette READ IconPalette WRITE SetIconPalette NOTIFY lookChanged)
    Q_PROPERTY(QColor color READ Color WRITE SetColor NOTIFY lookChanged)
    Q_PROPERTY(int size READ Size WRITE SetSize NOTIFY sizeChanged)
    Q_PROPERTY(bool mirror MEMBER mirror WRITE SetMirror NOTIFY lookChanged)

public:
    PaintedIcon();

    Widget *ShownWidget() const { return widget; }
    void SetWidget(Widget *next);
    QString Name() const;
    void SetName(const QString &next) { Set(name, next); }
    QString IconPalette() const;
    void SetIconPalette(const QString &next) { Set(iconPalette, next); }
    QColor Color() const;
    void SetColor(const QColor &next) { Set(color, next); }
    int Size() const { return size; }
    void SetSize(int next);
    void SetMirror(bool next)
    {
        if (std::exchange(mirror, next) != next)
            NotifyAndRepaint();
    }

Q_SIGNALS:
    void widgetChanged();
    void lookChanged();
    void sizeChanged();

protected:
    std::vector<Piece> Pieces(double pixelsPerUnit) const override;

private:
    template<class Value>
    void Set(std::optional<Value> &value, const Value &next)
    {
        if (value == next)
            return;
        value = next;
        NotifyAndRepaint();
    }
    /// Notifies the view and repaints the icon. Calls `update` itself, because a connection to `lookChanged`
    /// would take a kilobyte for each of thousands of icons.
    void NotifyAndRepaint()
    {
        Q_EMIT lookChanged();
        update();
    }

    QPointer<Widget> widget;
    QMetaObject::Connection widgetConnection;
    std::optional<QString> name, iconPalette;
    std::optional<QColor> color;
    int size = 0;
    bool mirror = false;
};

#pragma once

#include <QAccessible>
#include <QColor>
#include <QObject>
#include <QPointer>
#include <QtQmlIntegration>

#include <optional>

class Widget;

/// Provides a GText with its text, colour and visibility, which come from a widget or from the view. Written
/// in C++, because a page has hundreds of texts, and QML bindings for them would take most of the page's time
/// and memory.
class TextBinding : public QObject, QAccessible::ActivationObserver
{
    Q_OBJECT
    QML_ELEMENT
    Q_MOC_INCLUDE("ui/Widget.h")
    Q_PROPERTY(Widget *widget READ ShownWidget WRITE SetWidget NOTIFY widgetChanged)
    Q_PROPERTY(QString markup READ Marked WRITE SetMarkup NOTIFY textChanged)
    Q_PROPERTY(QString text READ Text NOTIFY textChanged)
    Q_PROPERTY(bool styled READ IsStyled NOTIFY textChanged) ///< whether the text contains tags for Qt
    Q_PROPERTY(bool visible READ IsVisible NOTIFY stateChanged)
    Q_PROPERTY(QColor color READ Color NOTIFY lookChanged)
    Q_PROPERTY(QColor textColor MEMBER textColor NOTIFY lookChanged)
    Q_PROPERTY(bool shrinkToFit READ ShrinksToFit WRITE SetShrinkToFit NOTIFY shrinkToFitChanged)

public:
    TextBinding();
    ~TextBinding() override;

    Widget *ShownWidget() const { return widget; }
    void SetWidget(Widget *next);
    QString Marked() const;
    void SetMarkup(const QString &next);
    QString Text() const;
    bool IsStyled() const;
    bool IsVisible() const;
    QColor Color() const;
    bool ShrinksToFit() const { return shrinkToFit; }
    void SetShrinkToFit(bool next);

    /// Emits `layoutCompleted` when the layout of the text is complete. Before that, QML may report that a
    /// text is truncated although it fits.
    Q_INVOKABLE void waitForLayout();

Q_SIGNALS:
    void layoutCompleted();
    void widgetChanged();
    void textChanged();
    void stateChanged();
    void lookChanged();
    void shrinkToFitChanged();

private:
    void accessibilityActiveChanged(bool active) override;

    QPointer<Widget> widget;
    std::optional<QString> markup;
    QColor textColor;
    bool shrinkToFit = false;
};

#include "ui/text/TextBinding.h"

#include <QQuickItem>

#include "ui/Widget.h"
#include "ui/look/Theme.h"
#include "ui/text/Markup.h"

namespace
{
/// Longer texts are cut before they are fitted into two lines, which show fewer characters anyway. Fitting
/// takes quadratic time, and names from a server can have any length.
constexpr qsizetype MaxFittedLength = 300;
} // namespace

TextBinding::TextBinding()
{
    static const QColor text = Theme::Color("text");
    textColor = text;
    QAccessible::installActivationObserver(this);
    if (QAccessible::isActive()) // deferred until the view has set all properties of the text
        QMetaObject::invokeMethod(
            this, [this] { accessibilityActiveChanged(true); }, Qt::QueuedConnection);
}

TextBinding::~TextBinding()
{
    QAccessible::removeActivationObserver(this);
}

void TextBinding::accessibilityActiveChanged(bool active)
{
    if (active)
        QMetaObject::invokeMethod(parent(), "createAccessibilityData");
}

void TextBinding::SetWidget(Widget *next)
{
    if (widget == next)
        return;
    if (widget)
        widget->disconnect(this);
    widget = next;
    if (widget) {
        connect(widget, &Widget::textChanged, this, &TextBinding::textChanged);
        connect(widget, &Widget::stateChanged, this, &TextBinding::stateChanged);
        connect(widget, &Widget::lookChanged, this, &TextBinding::lookChanged);
        widget->setView(qobject_cast<QQuickItem *>(parent()));
    }
    Q_EMIT widgetChanged();
    Q_EMIT textChanged();
    Q_EMIT stateChanged();
    Q_EMIT lookChanged();
}

QString TextBinding::Marked() const
{
    return markup                         ? *markup
           : widget && widget->IsMarkup() ? QString::fromStdString(widget->Text())
                                          : QString();
}

void TextBinding::SetMarkup(const QString &next)
{
    if (markup == next)
        return;
    markup = next;
    Q_EMIT textChanged();
}

QString TextBinding::Text() const
{
    const auto marked = Marked();
    if (!marked.isEmpty())
        return Markup::ToStyledText(marked);
    const auto plainText = widget ? QString::fromStdString(widget->Text()) : QString();
    return shrinkToFit ? plainText.left(MaxFittedLength) : plainText;
}

bool TextBinding::IsStyled() const
{
    if (Marked().isEmpty())
        return false;
    const auto text = Text();
    return text.contains('<') || text.contains('&');
}

bool TextBinding::IsVisible() const
{
    return !widget || widget->IsVisible();
}

QColor TextBinding::Color() const
{
    return widget && !widget->Color().empty() ? Theme::Color(QString::fromStdString(widget->Color()))
                                              : textColor;
}

/// Makes a text that is too long wrap to two lines, then shrink, and then end with "…". Properties that the
/// view has set itself are not changed.
void TextBinding::SetShrinkToFit(bool next)
{
    if (shrinkToFit == next)
        return;
    shrinkToFit = next;
    if (widget && widget->Text().size() > MaxFittedLength)
        Q_EMIT textChanged();
    struct {
        const char *Property;
        int Free, Fitted;
    } constexpr rules[]{{"wrapMode", 0, 1}, {"maximumLineCount", INT_MAX, 2}, {"fontSizeMode", 0, 3}};
    for (const auto &rule : rules)
        if (parent()->property(rule.Property).toInt() == (shrinkToFit ? rule.Free : rule.Fitted))
            parent()->setProperty(rule.Property, shrinkToFit ? rule.Fitted : rule.Free);
    Q_EMIT shrinkToFitChanged();
}

void TextBinding::waitForLayout()
{
    QMetaObject::invokeMethod(this, &TextBinding::layoutCompleted, Qt::QueuedConnection);
}

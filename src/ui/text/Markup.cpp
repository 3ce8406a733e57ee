#include "ui/text/Markup.h"

#include <QColor>
#include <QRegularExpression>

#include "data/items/Item.h"
#include "engine/LocalizationManager.h"
#include "ui/look/Theme.h"

namespace
{
/// Translates a colour from the game's texts to the theme: red, orange and green are replaced by the theme's
/// own shades.
QString ThemeColor(const QString &value)
{
    const QColor color(value);
    if (!color.isValid())
        return Theme::Color(value).name();
    const int hue = color.hslHue();
    if (color.hslSaturation() < 60)
        return color.name();
    if (hue < 16 || hue >= 340)
        return Theme::Color("danger").name();
    if (hue < 50)
        return Theme::Color("accent").name();
    return hue >= 80 && hue < 175 ? Theme::Color("success").name() : color.name();
}

/// Returns the closest of the seven font sizes that Qt's styled text supports. They are relative to the
/// label's font size.
QString FontSizeStep(double size)
{
    const double factor = size / 15;
    const double limits[] = {0.75, 0.9, 1.1, 1.35, 1.75, 2.2};
    return QString::number(1 + std::count_if(std::begin(limits), std::end(limits),
                                             [&](double limit) { return factor > limit; }));
}

QString Tag(const QString &name, const QString &value)
{
    if (name == "br" || name == "b" || name == "/b")
        return "<" + name + ">";
    if (name == "/color" || name == "/size")
        return "</font>";
    if (name == "color")
        return "<font color=\"" + ThemeColor(value) + "\">";
    if (name == "size")
        return "<font size=\"" + FontSizeStep(value.toDouble()) + "\">";
    return "<img src=\"image://look/icon/48/" + value + "\" width=\"18\" height=\"18\" align=\"middle\">";
}

/// Passes each tag and each special character, such as "<" or "&amp;", to `replace`, and inserts the result.
template<class Replace>
QString ReplaceTags(const QString &markup, Replace replace)
{
    if (!markup.contains('<') && !markup.contains('&'))
        return markup;

    static const QRegularExpression special("<(br|b|/b|/color|/size) ?/?>"
                                            "|<(color|size|sprite)(?: name)? ?= ?\"?([#\\w./ -]+)\"?>"
                                            "|(?-i:&(?:lt|amp);)|[<>&\\n]",
                                            QRegularExpression::CaseInsensitiveOption);
    QString result;
    qsizetype end = 0;
    for (auto found = special.globalMatch(markup); found.hasNext();) {
        const auto match = found.next();
        result += markup.mid(end, match.capturedStart() - end);
        end = match.capturedEnd();
        result +=
            replace(match.captured(), (match.captured(1) + match.captured(2)).toLower(), match.captured(3));
    }
    return result + markup.mid(end);
}
} // namespace

QString Markup::ToStyledText(const QString &markup)
{
    return ReplaceTags(markup, [](const QString &text, const QString &tag, const QString &value) -> QString {
        if (!tag.isEmpty())
            return Tag(tag, value);
        if (text == "\n")
            return "<br>";
        return text.size() == 1 ? text.toHtmlEscaped() : text;
    });
}

QString Markup::ToPlainText(const QString &markup)
{
    return ReplaceTags(markup, [](const QString &text, const QString &tag, const QString &) -> QString {
        if (!tag.isEmpty())
            return tag == "br" ? "\n" : "";
        return text == "&lt;" ? "<" : text.left(1);
    });
}

Markup::TrustedText Markup::Escape(std::string_view text)
{
    std::string escaped;
    for (const char character : text) {
        if (character == '<')
            escaped += "&lt;";
        else if (character == '&')
            escaped += "&amp;";
        else
            escaped += character;
    }
    return TrustedText(std::move(escaped));
}

Markup::Value::Value(const Item &item) : Text(item.GetLocalizedName(true))
{
}

Markup::TrustedText Markup::Localized(std::string_view key, const Values &values)
{
    if (values.empty()) { // without values, braces are plain text
        auto text = LocalizationManager::GetLocalizedValue(key);
        // If the key has no translation, `text` is the key itself. Escapes it, because it may be a name sent
        // by the server, in which tags must not be interpreted.
        return text == key ? Escape(key) : TrustedText(std::move(text));
    }
    std::vector<std::string> texts;
    for (const auto &value : values)
        texts.push_back(value.Text);
    return TrustedText(LocalizationManager::FormatLocalizedValue(key, texts));
}

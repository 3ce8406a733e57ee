#include <QGuiApplication>
#include <QRegularExpression>

#include <cstdint>

#include "ui/text/Markup.h"

namespace
{
/// Returns whether the text contains only the HTML tags that Markup generates. Other tags could, for example,
/// load images from the internet.
bool HasOnlyAllowedTags(QString styledText)
{
    static const QRegularExpression allowedTags(
        R"(<br>|</?b>|</font>|<font color="#[0-9a-f]{6}">|<font size="[1-7]">)"
        R"(|<img src="image://look/icon/48/[^"<>]*" width="18" height="18" align="middle">)");
    return !styledText.remove(allowedTags).contains('<');
}
} // namespace

extern "C" int LLVMFuzzerInitialize(int *argc, char ***argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    // Creates the application object that the theme needs for loading fonts.
    static const QGuiApplication app(*argc, *argv);
    return 0;
}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t *data, size_t size)
{
    const std::string text(reinterpret_cast<const char *>(data), size);
    // Starts some inputs with a tag, because random changes rarely produce one.
    for (const char *begin : {"", "<color=", "<size=", "<sprite name=\""})
        if (!HasOnlyAllowedTags(Markup::ToStyledText(QString::fromStdString(begin + text))))
            __builtin_trap();
    // Escaped text from players must be displayed exactly as it was typed.
    if (Markup::ToPlainText(QString::fromStdString(Markup::Escape(text))) != QString::fromStdString(text))
        __builtin_trap();
    if (Markup::ToStyledText(QString::fromStdString(Markup::Escape(text))).remove("<br>").contains('<'))
        __builtin_trap();
    return 0;
}

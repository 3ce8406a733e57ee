#include <QGuiApplication>
#include <QRegularExpression>

#include <cstdint>

#include "ui/text/Markup.h"

namespace
{
/// Whatever a text says, Qt gets only our own tags and no picture from elsewhere.
bool HasOnlyOurTags(QString styled)
{
    static const QRegularExpression ours(
        R"(<br>|</?b>|</font>|<font color="#[0-9a-f]{6}">|<font size="[1-7]">)"
        R"(|<img src="image://look/icon/48/[^"<>]*" width="18" height="18" align="middle">)");
    return !styled.remove(ours).contains('<');
}
} // namespace

extern "C" int LLVMFuzzerInitialize(int *argc, char ***argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    static const QGuiApplication app(*argc, *argv); // colours come from the theme, which also holds fonts
    return 0;
}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t *data, size_t size)
{
    const std::string words(reinterpret_cast<const char *>(data), size);
    // Chance alone would hardly ever spell a tag.
    for (const char *begin : {"", "<color=", "<size=", "<sprite name=\""})
        if (!HasOnlyOurTags(Markup::ToStyledText(QString::fromStdString(begin + words))))
            __builtin_trap();
    // A player's words come out as he wrote them.
    if (Markup::ToPlainText(QString::fromStdString(Markup::Escape(words))) != QString::fromStdString(words))
        __builtin_trap();
    if (Markup::ToStyledText(QString::fromStdString(Markup::Escape(words))).remove("<br>").contains('<'))
        __builtin_trap();
    return 0;
}

#include "ui/look/Fonts.h"

#include <QDir>
#include <QFont>
#include <QFontDatabase>
#include <QResource>
#include <QtEndian>

#include "base/Log.h"

namespace
{
/// Sets the flag USE_TYPO_METRICS in the font's OS/2 table. Some editions of Lato, such as the one in Debian
/// 13, lack it, which makes all lines a fifth taller.
void SetTypoMetricsFlag(QByteArray &font)
{
    // The table's entry in the font header has the table's offset at byte 8. The flag is the highest bit of
    // the table's byte 63.
    const auto entry = font.indexOf("OS/2");
    const auto flagPosition = qFromBigEndian<quint32>(font.constData() + entry + 8) + 63;
    if (const char old = font.at(flagPosition); !(old & 0x80))
        font[flagPosition] = char(old | 0x80);
}

/// Registers a font from memory. If Qt got the file name, it would keep two copies of each font, which take
/// 10 MB.
int Add(const QString &file)
{
    const QResource resource(":/fonts/" + file);
    auto font = QByteArray::fromRawData(reinterpret_cast<const char *>(resource.data()), resource.size());
    SetTypoMetricsFlag(font);
    const int id = QFontDatabase::addApplicationFontFromData(font);
    if (id < 0)
        Log::Error("The font " + file.toStdString() + " cannot be read.");
    return id;
}

QStringList Files()
{
    return QDir(":/fonts").entryList({"*.ttf"});
}

/// The id of a font that is removed and added again when the language changes. Otherwise Qt would continue to
/// use the previous language's font for Chinese characters.
int reloadedFont = -1;
} // namespace

void Fonts::Load()
{
    if (reloadedFont >= 0)
        return;
    for (const auto &file : Files())
        reloadedFont = Add(file);
    UseLanguage(LocalizationManager::UserLanguage());
}

void Fonts::UseLanguage(Language language)
{
    const QString region = language == Language::Korean ? "KR" : "JP";
    const QStringList others{"Yu Gothic UI",  "Malgun Gothic",       "Microsoft YaHei UI",
                             "Hiragino Sans", "Apple SD Gothic Neo", "PingFang SC"};
    for (const auto &[own, kind] : {std::pair("Lato", "Sans"), std::pair("Vollkorn", "Serif")}) {
        QFont::removeSubstitutions(own);
        QFont::insertSubstitutions(own, QStringList{QString("Noto %1 CJK %2").arg(kind, region)} + others);
    }
    QFontDatabase::removeApplicationFont(reloadedFont);
    reloadedFont = Add(Files().back());
}

#include "ui/look/Fonts.h"

#include <QFont>
#include <QFontDatabase>
#include <QResource>

#include "base/Log.h"

namespace
{
const QStringList files{"Lato-Regular", "Lato-Medium",   "Lato-Bold",
                        "Lato-Black",   "Vollkorn-Bold", "Vollkorn-Black"};

/// Given only their names, Qt would keep two copies of each, which take 10 MB.
int Add(const QString &file)
{
    const QResource font(":/fonts/" + file + ".ttf");
    const int id = QFontDatabase::addApplicationFontFromData(
        QByteArray::fromRawData(reinterpret_cast<const char *>(font.data()), font.size()));
    if (id < 0)
        Log::Error("The font " + file.toStdString() + " cannot be read.");
    return id;
}

int renewable = -1; ///< taken out and put back so that Qt chooses glyphs anew
} // namespace

void Fonts::Load()
{
    if (renewable >= 0)
        return;
    for (const auto &file : files)
        renewable = Add(file);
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
    QFontDatabase::removeApplicationFont(renewable);
    renewable = Add(files.back());
}

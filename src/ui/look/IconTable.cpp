#include "ui/look/IconTable.h"

#include <QFile>
#include <QHash>
#include <QRegularExpression>

#include <vector>

#include "ui/look/IconPainter.h"

namespace
{
/// The contents of icons.txt. A line "words = icon material" selects an icon for all names with these words.
/// The material, such as "iron", selects the icon's colours. A line "synonym : material" defines another word
/// for a material.
struct Table {
    struct Line {
        QStringList words;
        IconTable::Entry entry;
    };
    std::vector<Line> lines;
    QHash<QString, QString> paletteSynonyms; ///< such as "diamond" for "frost"

    Table()
    {
        QFile file(":/icons/icons.txt");
        if (!file.open(QFile::ReadOnly))
            return;
        for (const auto &line : QString::fromUtf8(file.readAll()).split('\n')) {
            if (const auto thing = line.split('='); !line.startsWith('#') && thing.size() == 2)
                lines.push_back({Words(thing[0]), {Words(thing[1]).value(0), Words(thing[1]).value(1)}});
            else if (const auto synonym = line.split(" : "); synonym.size() == 2)
                paletteSynonyms[synonym[0]] = synonym[1];
        }
    }

    /// Returns the colour palette for a word such as "iron", or an empty string if the word names no
    /// material.
    QString FindPalette(const QString &word) const
    {
        return paletteSynonyms.value(word, IconPainter::IsPalette(word) ? word : QString());
    }

private:
    static QStringList Words(const QString &text) { return text.split(' ', Qt::SkipEmptyParts); }
};

bool Matches(const QStringList &words, const QStringList &name)
{
    return std::all_of(words.begin(), words.end(), [&](const QString &word) { return name.contains(word); });
}

IconTable::Entry Search(const QString &name)
{
    static const Table table;
    const auto plain = name.mid(name.lastIndexOf('/') + 1);
    if (plain == name && QFile::exists(":/icons/" + name + ".svg"))
        return {name, "iron"};
    static const QRegularExpression gaps("[^a-z0-9]+");
    const auto words = plain.split(gaps, Qt::SkipEmptyParts);
    for (const auto &line : table.lines) {
        if (!Matches(line.words, words))
            continue;
        auto entry = line.entry;
        for (const auto &word : words) {
            if (const auto iconPalette = table.FindPalette(word);
                !iconPalette.isEmpty() && !line.words.contains(word)) {
                entry.iconPalette = iconPalette;
                break;
            }
        }
        return entry;
    }
    return {};
}
} // namespace

IconTable::Entry IconTable::Find(const QString &name)
{
    static QHash<QString, Entry> known;
    const auto key = name.toLower();
    const auto found = known.constFind(key);
    return found != known.constEnd() ? *found : *known.insert(key, Search(key));
}

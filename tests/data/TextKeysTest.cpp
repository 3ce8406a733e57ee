#include <gtest/gtest.h>

#include <QDirIterator>
#include <QRegularExpression>

#include <algorithm>
#include <map>
#include <set>

#include "base/Json.h"
#include "base/ProfanityFilter.h"
#include "data/Enums.h"
#include "server/SampleData.h"
#include "tests/Project.h"

namespace
{
using Keys = std::set<QString>;

/// The content of each file, by its path in the project.
std::map<QString, QString> ReadFiles(const QString &folder, const QStringList &patterns)
{
    const QDir project(Project::Path("."));
    std::map<QString, QString> files;
    for (QDirIterator all(project.filePath(folder), patterns, QDir::Files, QDirIterator::Subdirectories);
         all.hasNext();) {
        QFile file(all.next());
        EXPECT_TRUE(file.open(QFile::ReadOnly));
        files[project.relativeFilePath(file.fileName())] = QString::fromUtf8(file.readAll());
    }
    EXPECT_FALSE(files.empty()) << folder.toStdString();
    return files;
}

/// The first capture group of each match of the pattern.
QStringList Matches(const QString &text, const QString &pattern)
{
    QStringList found;
    for (const auto &match : QRegularExpression(pattern).globalMatch(text))
        found << match.captured(1);
    return found;
}

/// The translation keys in a source file: the arguments of functions that look up texts, and all other
/// strings of the form `two_words`, except names of preferences.
Keys KeysInCode(QString code)
{
    code.remove(QRegularExpression(R"([^\n]*// no text key)"));
    code.replace(QRegularExpression(R"(('\\?.'|"(?:[^"\\\n]|\\.)*")|//[^\n]*)"), "\\1");

    auto found = Matches(code, R"x("([a-z][a-z0-9]*(?:_[a-z0-9]+)+)")x");
    for (auto preference : Matches(code, R"(Preferences::\w+\(\s*("?\w+))"))
        for (const auto &name : preference.startsWith('"')
                                    ? QStringList{preference.mid(1)}
                                    : Matches(code, "\\b" + preference + R"x(\s*=\s*"(\w+)")x"))
            found.removeAll(name);

    const QString argument = R"((?=((?:[^,()]|\([^()]*\))*)))";
    const QString firstArguments =
        R"(\b(?:qsTr|\w*Localize\w*|\w*LocalizationKey|SetKeyRuntime|Popups::Ask\w*)\()" + argument;
    const QString secondArguments = R"(\bShowLocalizedToast\((?:[^,()]|\([^()]*\))*,)" + argument;
    for (const auto &argument : Matches(code, firstArguments) + Matches(code, secondArguments))
        found << Matches(argument, R"x((?:^|[?:])\s*"(\w+)"\s*(?=$|:))x");
    return {found.begin(), found.end()};
}

void CollectKeys(const Json &value, std::string_view member, Keys &keys)
{
    if (const auto *object = value.if_object()) {
        for (const auto &inner : *object)
            CollectKeys(inner.value(), inner.key(), keys);
    } else if (const auto *array = value.if_array()) {
        for (const auto &element : *array)
            CollectKeys(element, member, keys);
    } else if (value.is_string() && member != "$oid" && !member.ends_with("Version")) {
        const QString key = value.get_string().c_str();
        keys.insert(key);
        if (member == "LevelId")
            keys.insert(key + "_description_2");
    }
}

/// All translation keys that the game uses, by the file that uses them.
std::map<QString, Keys> UsedKeys()
{
    std::map<QString, Keys> used;
    for (const auto *folder : {"src", "server"})
        for (const auto &[path, code] : ReadFiles(folder, {"*.h", "*.cpp", "*.qml"}))
            used[path] = KeysInCode(code);
    CollectKeys(ParseJson(SampleData::Text()), "", used["server/game-data"]);
    for (const auto *members : {&MembersOf<Skill>(), &MembersOf<TaskType>(), &MembersOf<UpgradeType>(),
                                &MembersOf<WeaponType>(), &MembersOf<ShopType>(), &MembersOf<CategoryType>()})
        for (const auto &member : members->All())
            used["src/data/Enums.h"].insert(QString::fromUtf8(member.name).toLower());
    return used;
}

struct TextRow {
    QString path;
    QString language;
    QStringList cells;

    QString Key() const { return cells[0]; }
};

/// The rows of all translation tables, each split into cells. The English tables come first. Each table
/// starts with its header.
std::vector<TextRow> Rows()
{
    std::vector<TextRow> rows;
    for (const auto &[path, table] : ReadFiles("assets/texts", {"*.csv"}))
        for (const auto &row : table.split('\n', Qt::SkipEmptyParts))
            rows.push_back({path, path.count('/') == 2 ? "English" : path.section('/', 2, 2),
                            Matches(',' + row, R"(,("[^"]*"|[^,]*))")});
    std::ranges::stable_partition(rows, [](const TextRow &row) { return row.language == "English"; });
    return rows;
}

/// The tags and placeholders of a text, sorted.
QStringList GetTagsAndPlaceholders(const QString &text)
{
    auto found = Matches(text, R"((<[^>]*>|\{+[^}]*\}+))");
    found.sort();
    return found;
}
} // namespace

TEST(TextKeys, AreFoundInCode)
{
    const std::pair<const char *, Keys> cases[] = {
        {R"(text: qsTr("collect"))", {"collect"}},
        {R"(GetLocalizedValue(IsOn(a, b) ? "on" : "off", "value"))", {"on", "off"}},
        {R"(ShowLocalized(kind == "sword" ? "sharp" : key))", {"sharp"}},
        {R"(ShowLocalizedToast("clan", "joined", {"Maren"}); Popups::Ask("sure", f))",
         {"clan", "joined", "sure"}},
        {R"(GetLocalizedValue("owned", GetLocalizedValue("gold")))", {"owned", "gold"}},
        {R"({Error::Full, "vault_is_full"}, {'"', "https://a.example", "is_late"})",
         {"vault_is_full", "is_late"}},
        {R"(GetLocalizedValue("tier_" + number); SetIcon("padlock"); // "an_example")", {}},
        {R"(auto Day = "login_date"; Preferences::GetInt(Day); Preferences::SetInt("login_count", 1);)", {}},
        {R"(Ask("top_ten"); // no text key)", {}},
    };
    for (const auto &[code, keys] : cases)
        EXPECT_TRUE(KeysInCode(code) == keys) << code;
}

TEST(TextKeys, InUseHaveAnEnglishText)
{
    Keys known;
    for (const auto &row : Rows())
        if (row.language == "English" && !row.cells.value(1).isEmpty())
            known.insert(row.Key());
    QString missing;
    for (const auto &[path, keys] : UsedKeys())
        for (const auto &key : keys)
            if (!known.contains(key))
                missing += path + ": " + key + '\n';
    EXPECT_TRUE(missing.isEmpty()) << missing.toStdString();
}

TEST(TextKeys, AreUniqueSortedAndInCompleteRows)
{
    std::map<QString, QString> firstFile;
    QString faults;
    TextRow previous;
    for (const auto &row : Rows()) {
        if (row.path == previous.path && previous.Key() != "key" && row.Key() < previous.Key())
            faults += row.path + ": " + row.Key() + " belongs further up\n";
        previous = row;
        if (row.cells.size() != 2)
            faults += row.path + ": " + row.Key() + " lacks its text, or the quotes around a comma\n";
        if (row.Key() == "key")
            EXPECT_EQ(row.cells.value(1), row.language) << row.path.toStdString();
        else if (!firstFile.emplace(row.language + row.Key(), row.path).second)
            faults +=
                row.path + ": " + row.Key() + " also stands in " + firstFile[row.language + row.Key()] + '\n';
    }
    EXPECT_TRUE(faults.isEmpty()) << faults.toStdString();
}

TEST(TextKeys, HaveTheSamePlaceholdersAndTagsInEveryLanguage)
{
    std::map<QString, QString> english;
    QString faults;
    for (const auto &row : Rows()) {
        const auto text = row.cells.value(1);
        if (row.language == "English")
            english[row.Key()] = text;
        else if (row.Key() != "key" && !text.isEmpty() &&
                 GetTagsAndPlaceholders(text) != GetTagsAndPlaceholders(english[row.Key()]))
            faults +=
                row.path + ": " + row.Key() + " says \"" + text + "\" for \"" + english[row.Key()] + "\"\n";
    }
    EXPECT_TRUE(faults.isEmpty()) << faults.toStdString();
}

TEST(TextKeys, ContainNoWordsThatTheProfanityFilterMasks)
{
    for (const auto &row : Rows())
        for (const auto &text : row.cells.mid(1))
            EXPECT_FALSE(ProfanityFilter::ContainsProfanity(text.toStdString()))
                << row.path.toStdString() << ": " << row.Key().toStdString();
}

TEST(TextKeys, DoNotClaimThatFeaturesAreMissing)
{
    Keys users;
    for (const auto &[path, code] : ReadFiles("src", {"*.h", "*.cpp", "*.qml"}))
        if (code.contains("feature_is_disabled"))
            users.insert(path);
    const Keys switches{
        "src/screens/menu/SidebarMenuPopup.cpp", // the game settings can disable two-factor authentication
        "src/session/ServerErrors.cpp"};
    for (const auto &path : users)
        EXPECT_TRUE(switches.contains(path)) << path.toStdString() << " says that a feature is disabled";
    EXPECT_EQ(users.size(), switches.size());
    for (const auto &row : Rows())
        EXPECT_FALSE(row.cells.value(1).contains("not available yet")) << row.Key().toStdString();
}

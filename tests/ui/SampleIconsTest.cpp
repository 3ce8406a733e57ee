#include <gtest/gtest.h>

#include <QDir>
#include <QPainter>

#include "data/loading/FullReadonlyDatabase.h"
#include "server/SampleData.h"
#include "tests/Project.h"
#include "ui/look/IconPainter.h"
#include "ui/look/IconTable.h"
#include "ui/look/Theme.h"

namespace
{
using Paths = std::vector<std::string>;

Paths ItemPaths()
{
    Paths paths;
    for (const auto &[id, item] : ItemDatabase::ItemList)
        paths.push_back(item->GetSpritePath());
    return paths;
}

Paths TaskPaths()
{
    Paths paths;
    for (const auto &[type, tasks] : TaskDatabase::Tasks)
        for (const auto &[id, task] : tasks)
            if (!task->Disabled)
                paths.push_back("Tasks/" + task->Name);
    for (const auto &[id, raid] : RaidsDatabases::RaidsInfos) {
        paths.push_back("Raids/" + id);
        for (const auto *monsters : {&raid->Enemies, &raid->Bosses})
            for (const auto &monster : *monsters)
                paths.push_back("Combat/" + monster.Name);
    }
    for (const auto &[type, boss] : ClanBossDatabase::ClanBossInfos)
        paths.push_back("Combat/" + boss->BossNameLocalizationKey);
    for (const auto &expert : ExterminatingDatabase::ExterminatingInfo().ExterminatingExperts)
        paths.push_back("ExterminatingExperts/" + expert.NameLocKey);
    for (const auto *quest : QuestDatabase::Quests.At(Skill::None))
        paths.push_back("QuestIcons/" + EnumName(quest->QuestType));
    return paths;
}

Paths SkillAndUpgradePaths()
{
    Paths paths;
    for (const auto *members : {&MembersOf<Skill>(), &MembersOf<TaskType>()})
        for (const auto &member : members->All())
            if (member.value != 0)
                paths.push_back("SkillTaskIcons/" + std::string(member.name));
    for (const auto &member : MembersOf<UpgradeType>().All())
        paths.push_back("UpgradeIcons/" + std::string(member.name));
    for (const auto &tier : UpgradeDatabase::Upgrades.At(UpgradeType::upgrade_housing)->TierNameLocKeys)
        paths.push_back("UpgradeIcons/" + tier);
    for (const auto *house : HouseDatabase::GuildHouseList)
        paths.push_back("Houses/" + house->Name);
    return paths;
}

/// Checks that there is an icon for each path, such as `Tasks/copper_ore`. Saves all icons with their names
/// in pictures/NAME.png.
void ExpectIcons(const QString &name, const Paths &paths)
{
    QStringList distinct;
    for (const auto &path : paths)
        distinct << QString::fromStdString(path);
    distinct.removeDuplicates();

    constexpr int columns = 16, cell = 104, iconSize = 56;
    QImage sheet(columns * cell, (int(distinct.size()) + columns - 1) / columns * cell, QImage::Format_RGB32);
    sheet.fill(Theme::Color("recessed"));
    QPainter painter(&sheet);
    painter.setPen(Theme::Color("muted"));
    painter.setFont(QFont("Lato", 8));
    const auto fallback = IconTable::Find("ItemIcons/");
    for (int i = 0; i < distinct.size(); ++i) {
        const auto [icon, iconPalette] = IconTable::Find(distinct[i]);
        EXPECT_TRUE(icon != fallback.icon)
            << "No line of src/ui/look/icons.txt fits " << distinct[i].toStdString();
        EXPECT_TRUE(IconPainter::IsPalette(iconPalette)) << distinct[i].toStdString();
        const QRect place(i % columns * cell, i / columns * cell, cell, cell);
        painter.drawImage(place.topLeft() + QPoint((cell - iconSize) / 2, 4),
                          IconPainter::Painted(icon, iconSize, iconPalette));
        painter.drawText(place.adjusted(2, iconSize + 6, -2, 0), Qt::AlignHCenter | Qt::TextWordWrap,
                         distinct[i].section('/', 1).replace('_', ' '));
    }
    QDir().mkpath(Project::Path("pictures"));
    EXPECT_TRUE(sheet.save(Project::Path("pictures/" + name + ".png")));
}
} // namespace

TEST(IconTable, AllNamesInTheSampleDataHaveAnIcon)
{
    SampleData::Load();

    ExpectIcons("icons-of-items", ItemPaths());
    ExpectIcons("icons-of-tasks", TaskPaths());
    ExpectIcons("icons-of-skills-and-upgrades", SkillAndUpgradePaths());
}

#include "server/clan/Clan.h"

#include <algorithm>
#include <cmath>

#include "data/settings/SettingsDatabase.h"
#include "engine/GameTime.h"
#include "server/Players.h"

/// Writes the upgrades in sorted order. The order of an unordered set can change, which would look like a
/// change that has to be saved.
template<>
struct Codec<std::unordered_set<UpgradeType>> {
    using List = std::vector<UpgradeType>;

    static constexpr bool IsRecord = false;
    static bool IsDefault(const std::unordered_set<UpgradeType> &) { return false; }
    static void Read(const Json &json, std::unordered_set<UpgradeType> &upgrades)
    {
        const auto list = ReadRecord<List>(json);
        upgrades = {list.begin(), list.end()};
    }
    static void Write(const std::unordered_set<UpgradeType> &upgrades, std::string &out)
    {
        List list(upgrades.begin(), upgrades.end());
        std::ranges::sort(list);
        Codec<List>::Write(list, out);
    }
};

COMPLETE_RECORD(GuildVault, Gold, Items)
COMPLETE_RECORD(Guild, Name, AllMembers, Vault, HouseId, ClanCredits, PurchasedClanVaultSlots,
                SkillExperiences, UnlockedUpgrades, IsRecruiting, Status, PrimaryLanguage, RecruitmentMessage,
                MinimumTotalLevelRequired, DailySkillingQuests, DailyCombatQuests, SkillingContributors,
                CombatContributors, NextQuestGenerationTime)
COMPLETE_RECORD(ClanLogEntry, Username, Message, Timestamp)
COMPLETE_RECORD(Clan, Guild, Applications, Log, ItemsHandedIn, Kills, ChatLines, ExtraVictories,
                BulletinMessage, BulletinInvitationCode, EarliestDeletion)

bool Clan::IsFull() const
{
    const int limit = Guild.IsIronmanClan() ? 1 : SettingsDatabase::SharedSettings().GuildMaxMembers;
    return int(Guild.AllMembers.Size()) >= limit;
}

bool Clan::HasAdmin(const std::string &username) const
{
    return Has(username) && Guild.PlayerHasAdminPriviledges(username);
}

int Clan::ActivityScore() const
{
    constexpr double pointsLostPerDay = 5;
    using Days = std::chrono::duration<double, std::ratio<86400>>;
    double sum = 0;
    for (const auto &[name, member] : Guild.AllMembers) {
        const auto offline = member.IsOnline ? Days(0) : Days(GameTime::Now() - member.LogoutTime);
        sum += std::max(0.0, 100 - pointsLostPerDay * offline.count());
    }
    return int(std::round(sum / double(std::max<size_t>(1, Guild.AllMembers.Size()))));
}

bool Clan::RemoveApplication(const std::string &applicant)
{
    return std::erase_if(Applications,
                         [&](const auto &application) { return application.ApplicantName == applicant; }) > 0;
}

void Clan::AddLogEntry(const std::string &username, std::string message)
{
    const auto limit = size_t(SettingsDatabase::SharedSettings().GuildAmountOfLatestLogsStored);
    Log.insert(Log.begin(), {username, std::move(message), GameTime::Now()});
    if (Log.size() > limit)
        Log.resize(limit);
}
void Clan::RenamePlayer(const std::string &oldName, const std::string &newName)
{
    Guild.RenameMember(oldName, newName);
    for (auto *contributors : {&Guild.SkillingContributors, &Guild.CombatContributors})
        std::ranges::replace(*contributors, oldName, newName);
    for (auto &application : Applications)
        if (application.ApplicantName == oldName)
            application.ApplicantName = newName;
    for (auto &entry : Log)
        if (entry.Username == oldName)
            entry.Username = newName;
    MoveToName(ItemsHandedIn, oldName, newName);
    MoveToName(Kills, oldName, newName);
}

#include "server/clan/SampleClans.h"

#include <algorithm>

#include "data/skilling/SkillManager.h"
#include "engine/GameTime.h"
#include "messages/ClanMessages.h"
#include "server/SampleData.h"
#include "server/clan/DailyQuests.h"

namespace
{
/// A sample clan. The sample clans differ in everything that the clan search can filter by.
struct Sample {
    std::string Name;
    std::string Leader;
    std::string Language;
    ClanCategory Category;
    bool IsRecruiting;
    int MinimumTotalLevel;
    int Level; ///< of the leader and the clan, in every skill
    int HouseId;
    int DaysOffline; ///< days since the leader was online; lowers the clan's activity
};

const Sample Samples[] = {
    {"Tidewalkers", "Oddvar", "English", ClanCategory::Casual, true, 0, 6, Guild::NoHouse, 4},
    {"Saltbound", "Ingerd", "English", ClanCategory::Competitive, true, 500, 34, 1, 3},
    {"Gannets", "Brynja", "English", ClanCategory::None, false, 0, 12, Guild::NoHouse, 9},
    {"Nordlicht", "Wiebke", "German", ClanCategory::Casual, true, 200, 21, 0, 3},
    {"Eisenfaust", "Lorenz", "German", ClanCategory::Hardcore, true, 1200, 62, 2, 2},
    {"Marea-Alta", "Ximena", "Spanish", ClanCategory::Casual, true, 100, 15, 0, 5},
    {"Revontulet", "Aino", "Finnish", ClanCategory::Competitive, true, 800, 45, 1, 2},
    {"Brume", "Maelle", "French", ClanCategory::Casual, false, 300, 26, 0, 12},
    {"Kurohane", "Haruka", "Japanese", ClanCategory::Hardcore, true, 1600, 75, 2, 3},
    {"Fjordfolk", "Sigrun", "Norwegian", ClanCategory::None, true, 40, 9, Guild::NoHouse, 6},
};

/// The members of each clan in `Samples`, without its leader. Each has been offline for one day longer than
/// the previous one.
const std::vector<std::string> Members[] = {
    {"Elswyth", "Godric", "Wynne", "Alden"},
    {"Thora", "Edric", "Maud", "Hakon", "Isolde"},
    {"Finnian", "Orla"},
    {"Anke", "Gesa", "Henning", "Folkert"},
    {"Hedda", "Ruprecht", "Gunda", "Wolfram", "Irmgard", "Detlef"},
    {"Itziar", "Paloma", "Ramiro"},
    {"Veikko", "Tuulikki", "Ilmari", "Kaisa", "Oskari"},
    {"Yannick", "Solenn", "Corentin"},
    {"Akane", "Ryoma", "Sayuri", "Takumi", "Kaede", "Jiro"},
    {"Ragna", "Steinar"},
};
static_assert(std::size(Members) == std::size(Samples));

constexpr auto RecommendedClan = "Lanternkeepers", ClanWithInactiveLeader = "Driftwood";
constexpr auto LonghallRequest =
    "Spruce planks and bronze bars for the longhall go into the vault. Thank you!";

Player &AddOfflinePlayer(Players &players, const std::string &name, int level, int daysOffline)
{
    auto &player = AddEstablishedPlayer(players, name);
    player.LastSeen = GameTime::Now() - std::chrono::days(daysOffline) - std::chrono::hours(3);
    for (const auto &[skill, experience] : player.Experiences)
        player.SetLevel(skill, level);
    player.Kills = {{PvmStatType::Griffin, level / 2}, {PvmStatType::Devil, level / 5}};
    return player;
}

class SampleClans
{
public:
    SampleClans(Clans &clans, Players &players, Bots &bots) : clans(clans), players(players), bots(bots) {}

    /// Adds the clan that new players should join. It has members, a house, upgrades and items in its vault.
    void AddRecommendedClan()
    {
        auto &clan = Add(RecommendedClan, bots[BotName::Signe].Player, 18);
        clans.AddMember(clan, bots[BotName::Tjark].Player, GuildRank::deputy);
        for (const auto &[name, daysOffline] :
             {std::pair("Hjordis", 0), {"Brannoc", 1}, {"Merewen", 6}, {"Corwin", 19}})
            clans.AddMember(clan, AddOfflinePlayer(players, name, 14, daysOffline));
        auto &guild = clan.Guild;
        guild.AllMembers.At("Hjordis").HasVaultAccess = true;
        guild.SetClanInfo(true, ClanCategory::Casual, "English", 25);
        guild.RecruitmentMessage = "Whoever keeps a light burning is welcome.";
        guild.SetHouseId(0);
        guild.SetClanCredits(650);
        guild.SetUnlockedUpgrades(
            {UpgradeType::clan_upgrade_get_up, UpgradeType::clan_upgrade_strength_in_numbers});
        guild.Vault.AddItem(SampleData::ItemNamed("gold"), 42'000);
        for (const auto &[item, amount] : {std::pair("copper_ore", 320),
                                           {"spruce_plank", 90},
                                           {"seared_brookfin", 64},
                                           {"bronze_bar", 35},
                                           {"bronze_spear", 2},
                                           {"bronze_arrow", 1500}})
            guild.Vault.AddItem(SampleData::ItemNamed(item), amount);
        clan.BulletinMessage = LonghallRequest;
    }

    /// Adds a clan whose leader has been offline so long that a member can claim the leadership.
    void AddClanWithInactiveLeader()
    {
        auto &clan = Add(ClanWithInactiveLeader, AddOfflinePlayer(players, "Ragnhild", 30, 40), 12);
        clans.AddMember(clan, bots[BotName::Kelda].Player, GuildRank::deputy);
        clans.AddMember(clan, AddOfflinePlayer(players, "Osric", 11, 3));
        clan.Guild.SetClanInfo(true, ClanCategory::Casual, "English", 0);
    }

    void Add(const Sample &sample)
    {
        auto &guild =
            Add(sample.Name, AddOfflinePlayer(players, sample.Leader, sample.Level, sample.DaysOffline),
                sample.Level)
                .Guild;
        guild.SetClanInfo(sample.IsRecruiting, sample.Category, sample.Language, sample.MinimumTotalLevel);
        guild.SetHouseId(sample.HouseId);
    }

private:
    Clan &Add(const std::string &name, Player &leader, int level)
    {
        auto &clan = clans.Add(name, leader);
        for (const auto &[skill, experience] : Guild::NoExperience())
            clan.Guild.SetExperience(skill, float(SkillManager::GetExperienceForLevel(level)));
        DailyQuests::SetQuests(clan.Guild);
        clan.AddLogEntry(leader.Username, leader.Username + " founded the clan.");
        return clan;
    }

    Clans &clans;
    Players &players;
    Bots &bots;
};

/// Returns whether a sample clan has no real player who could decide about applications.
bool HasNoRealAdmin(const Clan &clan, Players &players)
{
    return IsSampleClan(clan.Name()) && std::ranges::none_of(clan.Guild.AllMembers, [&](const auto &entry) {
               const auto *member = players.Find(entry.first);
               return clan.HasAdmin(entry.first) && member && member->HasPlayed;
           });
}

/// Accepts applications to sample clans without a bot. The bots of the other clans accept them at once, but
/// miss an application that was sent just before the server ended.
void AcceptApplicants(Clans &clans, Players &players)
{
    for (auto &clan : clans.All())
        if (HasNoRealAdmin(clan, players))
            for (const auto &application : std::vector(clan.Applications))
                if (auto *applicant = players.Find(application.ApplicantName); applicant && !clan.IsFull())
                    clans.Join(clan, *applicant);
}
} // namespace

void AddSampleClans(Clans &clans, Players &players, Bots &bots)
{
    SampleClans samples(clans, players, bots);
    samples.AddRecommendedClan();
    samples.AddClanWithInactiveLeader();
    for (const auto &sample : Samples)
        samples.Add(sample);
}

void AddSampleMembers(Clans &clans, Players &players)
{
    for (size_t i = 0; i < std::size(Samples); ++i) {
        const auto &sample = Samples[i];
        auto *clan = clans.Find(sample.Name);
        int daysOffline = sample.DaysOffline;
        for (const auto &name : Members[i])
            if (clan && !clan->IsFull())
                clans.AddMember(*clan, AddOfflinePlayer(players, name, sample.Level, ++daysOffline));
    }
}

void CorrectLonghallRequest(Clans &clans)
{
    auto *clan = clans.Find(RecommendedClan);
    if (clan && clan->BulletinMessage == "Planks and ore for the longhall go into the vault. Thank you all!")
        clan->BulletinMessage = LonghallRequest;
}

bool IsSampleClan(std::string_view name)
{
    return name == RecommendedClan || name == ClanWithInactiveLeader ||
           std::ranges::find(Samples, name, &Sample::Name) != std::end(Samples);
}

void AddClanBotActions(Bots &bots, Clans &clans, Players &players)
{
    bots.AddHabit("clans", 20, [&] { AcceptApplicants(clans, players); });
    // Builds the longhall that the clan's message board mentions, unless a player leads the clan. The server
    // rejects this until the clan can pay for it. Buys no further house, because the members' items may be
    // meant for something else.
    bots.AddHabit("clans", 60, [&] {
        auto &leader = bots[BotName::Signe];
        const auto *clan = clans.FindByPlayer(leader.Player);
        if (clan && clan->Guild.HouseId == 0 &&
            clan->Guild.GetPlayerRank(leader.Player.Username) == GuildRank::leader)
            leader.Send(PurchaseGuildHouseMessage());
        if (clan && clan->Guild.HouseId > 0 && clan->BulletinMessage == LonghallRequest)
            leader.Send(GuildBulletinBoardInfoMessage{.Message = "Our new house stands. Thank you all!"});
    });
    bots.OnMessage<ReceiveGuildInviteMessage>([](Bot &invited, const auto &invitation) {
        invited.Send(AcceptGuildInviteMessage{.GuildName = invitation.GuildName});
    });
    bots.OnMessage<ReceiveGuildApplicationMessage>([](Bot &admin, const auto &application) {
        admin.Send(AcceptGuildApplicationMessage{.PlayerName = application.PlayerApplying});
    });
}

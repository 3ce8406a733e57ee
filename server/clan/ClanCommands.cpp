#include "server/clan/ClanCommands.h"

#include "data/items/Item.h"
#include "data/settings/SettingsDatabase.h"
#include "data/skilling/SkillManager.h"
#include "engine/GameTime.h"
#include "messages/ClanMessages.h"

using namespace Arguments;

ClanCommands::ClanCommands(Console &console, Clans &clans, Players &players, Bots &bots, ClanRanks &ranks,
                           DailyQuests &quests)
    : console(console), clans(clans), players(players)
{
    const auto add = [&](const char *usage, const char *purpose, auto run) {
        console.Add("Clans", {usage, purpose, run});
    };
    add("clan-join PLAYER CLAN [RANK]", "puts him into a clan, as a member, deputy or leader",
        std::bind_front(&ClanCommands::AddToClan, this));
    add("clan-invite COMPANION PLAYER", "lets him invite a player", [&](auto &arguments) {
        auto &bot = bots.Read(arguments);
        return bot.Execute(
            SendGuildInviteMessage{.PlayerReceivingInvite = console.ReadPlayer(arguments).Username});
    });
    add("clan-apply COMPANION CLAN", "lets him apply to a clan", [&](auto &arguments) {
        auto &bot = bots.Read(arguments);
        return bot.Execute(SendGuildApplicationMessage{.GuildName = ReadClan(arguments).Name(),
                                                       .Message = "I would like to join you."});
    });
    const auto addItemCommand = [&](const char *usage, const char *purpose, auto request) {
        add(usage, purpose, [&bots, request](auto &arguments) {
            auto &bot = bots.Read(arguments);
            const int itemId = ReadItem(arguments).ItemId;
            const int amount = ReadAmount(arguments);
            ReadEnd(arguments);
            if (!bot.Player.AddItem(itemId, amount))
                throw std::invalid_argument(bot.Player.Username + " cannot carry that");
            return bot.Execute(request(itemId, amount));
        });
    };
    addItemCommand("clan-deposit COMPANION ITEM [AMOUNT]",
                   "gives him the item, which he puts into his clan's vault", [](int itemId, int amount) {
                       return SendItemToGuildMessage{.ItemId = itemId, .ItemAmount = amount};
                   });
    addItemCommand("clan-hand-in COMPANION ITEM [AMOUNT]",
                   "gives him the item, which he hands in for his clan's quest", [](int itemId, int amount) {
                       return ProgressDailySkillingQuestMessage{.ItemId = itemId, .Amount = amount};
                   });
    add("clan-promote COMPANION PLAYER", "lets a leader promote a member", [&](auto &arguments) {
        auto &bot = bots.Read(arguments);
        return bot.Execute(PromoteGuildMemberMessage{.PlayerName = console.ReadPlayer(arguments).Username});
    });
    add("clan-kick COMPANION PLAYER", "lets a leader or deputy kick a member", [&](auto &arguments) {
        auto &bot = bots.Read(arguments);
        return bot.Execute(KickGuildMemberMessage{.Username = console.ReadPlayer(arguments).Username});
    });
    add("clan-leave COMPANION", "lets him leave his clan; a leader leaves it to another member",
        [&](auto &arguments) {
            auto &bot = bots.Read(arguments);
            const auto &name = bot.Player.Username;
            auto *clan = clans.FindByPlayer(bot.Player);
            if (!clan || clan->Guild.GetPlayerRank(name) != GuildRank::leader)
                return bot.Execute(LeaveGuildMessage());
            if (clan->Guild.AllMembers.Size() == 1)
                throw std::invalid_argument(name + " is the only member");
            ranks.LeaveAsLeader(*clan, bot.Player);
            return name + " has left the clan to another";
        });

    AddSetting("clan-credits CLAN N", "sets its credits", [](Clan &clan, auto &arguments) {
        clan.Guild.ClanCredits = ReadBetween(arguments, 1, 1'000'000'000);
        return std::to_string(clan.Guild.ClanCredits) + " credits";
    });
    AddSetting("clan-level CLAN SKILL N", "sets its level in a skill", [](Clan &clan, auto &arguments) {
        const auto skill = ReadSkill(arguments);
        const int level = ReadBetween(arguments, 1, SettingsDatabase::SharedSettings().MaxSkillLevel);
        clan.Guild.SetExperience(skill, float(SkillManager::GetExperienceForLevel(level)));
        return "level " + std::to_string(clan.Guild.GetLevelInSkill(skill)) + " in " + EnumName(skill);
    });
    AddSetting("clan-slots CLAN N", "sets its extra places in the vault", [](Clan &clan, auto &arguments) {
        clan.Guild.SetPurchasedClanVaultSlots(
            ReadBetween(arguments, 0, clan.Guild.GetMaxPurchasableVaultSlots()));
        return std::to_string(clan.Guild.PurchasedClanVaultSlots) +
               " extra places, as members see at their next sign-in";
    });
    AddSetting("clan-away CLAN DAYS", "sets how long its leader has been away",
               std::bind_front(&ClanCommands::SetLeaderDaysOffline, this));
    AddSetting("clan-quests CLAN", "gives it new daily quests", [&](Clan &clan, auto &) {
        quests.ReplaceQuests(clan);
        return "new quests";
    });
}

void ClanCommands::AddSetting(const std::string &usage, const std::string &purpose,
                              std::function<std::string(Clan &, std::istream &)> set)
{
    console.Add("Clans", {usage, purpose, [this, set](auto &arguments) {
                              auto &clan = ReadClan(arguments);
                              const auto result = set(clan, arguments);
                              ReadEnd(arguments);
                              clans.SendState(clan);
                              return clan.Name() + " has " + result;
                          }});
}

Clan &ClanCommands::ReadClan(std::istream &arguments)
{
    const auto name = ReadName(arguments);
    if (auto *clan = clans.Find(name))
        return *clan;
    std::string names;
    for (const auto &clan : clans.All())
        names += ' ' + clan.Name();
    throw std::invalid_argument("There is no clan " + name + ". There are:" + names);
}

std::string ClanCommands::AddToClan(std::istream &arguments)
{
    auto &player = console.ReadPlayer(arguments);
    auto &clan = ReadClan(arguments);
    const auto rank = IsAtEnd(arguments) ? GuildRank::member : ReadEnum<GuildRank>(arguments);
    ReadEnd(arguments);
    if (clans.FindByPlayer(player))
        throw std::invalid_argument(player.Username + " has a clan already");
    clans.Join(clan, player);
    if (rank != GuildRank::member) {
        clan.Guild.Promote(player.Username, rank);
        clans.Notify(clan, GuildMemberPromotedMessage{.PlayerName = player.Username, .NewRank = rank});
    }
    return player.Username + " is " + EnumName(rank) + " of " + clan.Name();
}

std::string ClanCommands::SetLeaderDaysOffline(Clan &clan, std::istream &arguments)
{
    const int days = ReadBetween(arguments, 0, 1000);
    const auto *leader = clan.Guild.TryGetPlayerWithRank(GuildRank::leader);
    if (!leader || leader->second.IsOnline)
        throw std::invalid_argument("Its leader is here");
    auto &player = *players.Find(leader->first);
    player.LastSeen = GameTime::Now() - std::chrono::days(days);
    clan.Guild.AllMembers.At(player.Username).LogoutTime = player.LastSeen;
    return "a leader who has been away for " + std::to_string(days) +
           " days. Members see it when they sign in again";
}

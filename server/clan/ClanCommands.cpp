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
    add("clan-join PLAYER CLAN [RANK]", "adds the player to a clan, as member, deputy or leader",
        std::bind_front(&ClanCommands::AddToClan, this));
    add("clan-invite BOT PLAYER", "invites a player to the bot's clan", [&](auto &arguments) {
        auto &bot = bots.Read(arguments);
        return bot.Execute(
            SendGuildInviteMessage{.PlayerReceivingInvite = console.ReadPlayer(arguments).Username});
    });
    add("clan-apply BOT CLAN", "applies to a clan", [&](auto &arguments) {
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
    addItemCommand("clan-deposit BOT ITEM [AMOUNT]",
                   "gives the bot an item, and puts it into the clan's vault", [](int itemId, int amount) {
                       return SendItemToGuildMessage{.ItemId = itemId, .ItemAmount = amount};
                   });
    addItemCommand("clan-hand-in BOT ITEM [AMOUNT]",
                   "gives the bot an item, and hands it in for the clan's quest", [](int itemId, int amount) {
                       return ProgressDailySkillingQuestMessage{.ItemId = itemId, .Amount = amount};
                   });
    add("clan-promote BOT PLAYER", "promotes a member, if the bot is the leader", [&](auto &arguments) {
        auto &bot = bots.Read(arguments);
        return bot.Execute(PromoteGuildMemberMessage{.PlayerName = console.ReadPlayer(arguments).Username});
    });
    add("clan-kick BOT PLAYER", "kicks a member, if the bot is leader or deputy", [&](auto &arguments) {
        auto &bot = bots.Read(arguments);
        return bot.Execute(KickGuildMemberMessage{.Username = console.ReadPlayer(arguments).Username});
    });
    add("clan-leave BOT", "leaves the clan; if the bot is its leader, another member becomes the leader",
        [&](auto &arguments) {
            auto &bot = bots.Read(arguments);
            const auto &name = bot.Player.Username;
            auto *clan = clans.FindByPlayer(bot.Player);
            if (!clan || clan->Guild.GetPlayerRank(name) != GuildRank::leader)
                return bot.Execute(LeaveGuildMessage());
            if (clan->Guild.AllMembers.Size() == 1)
                throw std::invalid_argument(name + " is the only member");
            ranks.LeaveAsLeader(*clan, bot.Player);
            return name + " has left the clan, which has a new leader";
        });

    AddSetting("clan-credits CLAN N", "sets the clan's credits", [](Clan &clan, auto &arguments) {
        clan.Guild.ClanCredits = ReadBetween(arguments, 1, 1'000'000'000);
        return std::to_string(clan.Guild.ClanCredits) + " credits";
    });
    AddSetting(
        "clan-level CLAN SKILL N", "sets the clan's level in a skill", [](Clan &clan, auto &arguments) {
            const auto skill = ReadSkill(arguments);
            const int level = ReadBetween(arguments, 1, SettingsDatabase::SharedSettings().MaxSkillLevel);
            clan.Guild.SetExperience(skill, float(SkillManager::GetExperienceForLevel(level)));
            return "level " + std::to_string(clan.Guild.GetLevelInSkill(skill)) + " in " + EnumName(skill);
        });
    AddSetting("clan-slots CLAN N", "sets the number of additional vault slots",
               [](Clan &clan, auto &arguments) {
                   clan.Guild.SetPurchasedClanVaultSlots(
                       ReadBetween(arguments, 0, clan.Guild.GetMaxPurchasableVaultSlots()));
                   return std::to_string(clan.Guild.PurchasedClanVaultSlots) +
                          " additional vault slots. Members see them after their next sign-in";
               });
    AddSetting("clan-away CLAN DAYS", "sets how long the clan's leader has been offline",
               std::bind_front(&ClanCommands::SetLeaderDaysOffline, this));
    AddSetting("clan-quests CLAN", "replaces the clan's daily quests", [&](Clan &clan, auto &) {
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
        throw std::invalid_argument(player.Username + " is already in a clan");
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
        throw std::invalid_argument("The clan's leader is online");
    auto &player = *players.Find(leader->first);
    player.LastSeen = GameTime::Now() - std::chrono::days(days);
    clan.Guild.AllMembers.At(player.Username).LogoutTime = player.LastSeen;
    return "a leader who has been offline for " + std::to_string(days) +
           " days. Members see this after their next sign-in";
}

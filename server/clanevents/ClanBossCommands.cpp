#include "server/clanevents/ClanBossCommands.h"

#include <algorithm>

using namespace Arguments;

namespace
{
BossFight &FightOf(ClanBosses &bosses, const Player &player)
{
    if (auto *fight = bosses.FindByPlayer(player))
        return *fight;
    throw std::invalid_argument(player.Username + " is not in a clan boss fight");
}
} // namespace

void AddClanBossBotActions(Bots &bots, ClanBosses &bosses)
{
    bots.OnMessage<InviteClanToBossFightMessage>([](Bot &invited, const auto &invitation) {
        invited.Send(JoinClanBossFightMessage{.BossType = invitation.BossType});
    });
    bots.OnMessage<LeaveClanBossFightMessage>([&bosses](Bot &bot, const auto &message) {
        if (message.Username == bot.Player.Username)
            return; // the bot may be in another fight by now
        const auto partners = bosses.PartnersOf(bot.Player);
        if (!partners.empty() && std::ranges::all_of(partners, &Player::IsBot))
            bot.Send(LeaveClanBossFightMessage());
    });
}

void AddClanBossCommands(Console &console, Bots &bots, ClanBosses &bosses)
{
    const auto add = [&](const char *usage, const char *purpose, auto run) {
        console.Add("Clan bosses", {usage, purpose, run});
    };
    add("boss BOT party BOSS | invite | start | leave",
        "joins the party for a clan boss, invites members, starts the fight, or leaves",
        [&](auto &arguments) {
            auto &bot = bots.Read(arguments);
            const auto action = Read<std::string>(arguments);
            const auto boss =
                action == "party" ? ReadEnum<ClanEventBossType>(arguments) : ClanEventBossType::None;
            ReadEnd(arguments);
            if (action == "party")
                return bot.Execute(JoinClanBossFightMessage{.BossType = boss});
            if (action == "invite")
                return bot.Execute(InviteClanToBossFightMessage());
            if (action == "start")
                return bot.Execute(StartClanBossFightMessage());
            if (action == "leave")
                return bot.Execute(LeaveClanBossFightMessage());
            throw Invalid();
        });
    add("boss-health PLAYER N", "sets the health of the boss in the player's fight", [&](auto &arguments) {
        auto &fight = FightOf(bosses, console.ReadPlayer(arguments));
        fight.EnemyHealth = ReadBetween(arguments, 1, fight.Boss.EnemyHealth);
        ReadEnd(arguments);
        return "The boss has " + std::to_string(fight.EnemyHealth) + " health left";
    });
    add("fighter-health PLAYER N", "sets the player's health in a clan boss fight", [&](auto &arguments) {
        const auto &player = console.ReadPlayer(arguments);
        auto &fighter = *FightOf(bosses, player).Find(player);
        fighter.Health = ReadBetween(arguments, 1, fighter.MaxHealth);
        ReadEnd(arguments);
        return player.Username + " has " + std::to_string(fighter.Health) + " health left";
    });
    add("boss-kills PLAYER BOSS N", "sets how often the player has killed a boss", [&](auto &arguments) {
        auto &player = console.ReadPlayer(arguments);
        const auto boss = ReadEnum<PvmStatType>(arguments);
        const int kills = ReadBetween(arguments, 0, 1'000'000);
        ReadEnd(arguments);
        player.Kills.Set(boss, kills);
        return player.Username + " has killed it " + std::to_string(kills) + " times";
    });
    add("boss-reset PLAYER", "removes the modifiers that the player's clan has bought today",
        [&](auto &arguments) {
            const auto &player = console.ReadPlayer(arguments);
            ReadEnd(arguments);
            bosses.ClearModifiers(player);
            return "The clan has no modifiers";
        });
}

#include "server/clanevents/ClanBossCommands.h"

#include <algorithm>

using namespace Arguments;

namespace
{
BossFight &FightOf(ClanBosses &bosses, const Player &player)
{
    if (auto *fight = bosses.FindByPlayer(player))
        return *fight;
    throw std::invalid_argument(player.Username + " fights no clan boss");
}
} // namespace

void AddClanBossBots(Bots &bots, ClanBosses &bosses)
{
    bots.OnMessage<InviteClanToBossFightMessage>([](Bot &invited, const auto &invitation) {
        invited.Send(JoinClanBossFightMessage{.BossType = invitation.BossType});
    });
    bots.OnMessage<LeaveClanBossFightMessage>([&bosses](Bot &bot, const auto &left) {
        if (left.Username == bot.Player.Username)
            return; // the bot may be in another fight by now
        const auto partners = bosses.PartnersOf(bot.Player);
        if (!partners.empty() && std::ranges::all_of(partners, &Player::IsCompanion))
            bot.Send(LeaveClanBossFightMessage());
    });
}

void AddClanBossCommands(Console &console, Bots &bots, ClanBosses &bosses)
{
    const auto add = [&](const char *usage, const char *purpose, auto run) {
        console.Add("Clan bosses", {usage, purpose, run});
    };
    add("boss COMPANION party BOSS | invite | start | leave",
        "lets him wait for a boss of his clan, or fight it", [&](auto &arguments) {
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
    add("boss-health PLAYER N", "sets the health of the boss that he fights", [&](auto &arguments) {
        auto &fight = FightOf(bosses, console.ReadPlayer(arguments));
        fight.EnemyHealth = ReadBetween(arguments, 1, fight.Boss.EnemyHealth);
        ReadEnd(arguments);
        return "It has " + std::to_string(fight.EnemyHealth) + " left";
    });
    add("fighter-health PLAYER N", "sets his health in the fight against a clan boss", [&](auto &arguments) {
        const auto &player = console.ReadPlayer(arguments);
        auto &fighter = *FightOf(bosses, player).Find(player);
        fighter.Health = ReadBetween(arguments, 1, fighter.MaxHealth);
        ReadEnd(arguments);
        return player.Username + " has " + std::to_string(fighter.Health) + " left";
    });
    add("boss-kills PLAYER BOSS N", "sets how often he has killed a boss, by its statistic",
        [&](auto &arguments) {
            auto &player = console.ReadPlayer(arguments);
            const auto boss = ReadEnum<PvmStatType>(arguments);
            const int kills = ReadBetween(arguments, 0, 1'000'000);
            ReadEnd(arguments);
            player.Kills.Set(boss, kills);
            return player.Username + " has killed it " + std::to_string(kills) + " times";
        });
    add("boss-reset PLAYER", "takes away what his clan has bought for today's fights", [&](auto &arguments) {
        const auto &player = console.ReadPlayer(arguments);
        ReadEnd(arguments);
        bosses.ClearModifiers(player);
        return "His clan has no modifiers";
    });
}

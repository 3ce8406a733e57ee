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
        "lets him wait for a boss of his clan, or fight it", [&](auto &words) {
            auto &bot = bots.Read(words);
            const auto action = Read<std::string>(words);
            const auto boss =
                action == "party" ? ReadMember<ClanEventBossType>(words) : ClanEventBossType::None;
            ReadEnd(words);
            if (action == "party")
                return bot.Execute(JoinClanBossFightMessage{.BossType = boss});
            if (action == "invite")
                return bot.Execute(InviteClanToBossFightMessage());
            if (action == "start")
                return bot.Execute(StartClanBossFightMessage());
            if (action == "leave")
                return bot.Execute(LeaveClanBossFightMessage());
            throw Bad();
        });
    add("boss-health PLAYER N", "sets the health of the boss that he fights", [&](auto &words) {
        auto &fight = FightOf(bosses, console.ReadPlayer(words));
        fight.EnemyHealth = ReadBetween(words, 1, fight.Boss.EnemyHealth);
        ReadEnd(words);
        return "It has " + std::to_string(fight.EnemyHealth) + " left";
    });
    add("fighter-health PLAYER N", "sets his health in the fight against a clan boss", [&](auto &words) {
        const auto &player = console.ReadPlayer(words);
        auto &fighter = *FightOf(bosses, player).Find(player);
        fighter.Health = ReadBetween(words, 1, fighter.MaxHealth);
        ReadEnd(words);
        return player.Username + " has " + std::to_string(fighter.Health) + " left";
    });
    add("boss-kills PLAYER BOSS N", "sets how often he has killed a boss, by its statistic",
        [&](auto &words) {
            auto &player = console.ReadPlayer(words);
            const auto boss = ReadMember<PvmStatType>(words);
            const int kills = ReadBetween(words, 0, 1'000'000);
            ReadEnd(words);
            player.Kills.Set(boss, kills);
            return player.Username + " has killed it " + std::to_string(kills) + " times";
        });
    add("boss-reset PLAYER", "takes away what his clan has bought for today's fights", [&](auto &words) {
        const auto &player = console.ReadPlayer(words);
        ReadEnd(words);
        bosses.ForgetTiers(player);
        return "His clan has no modifiers";
    });
}

#include "server/party/Victories.h"

#include <algorithm>

#include "messages/CombatMessages.h"

Victories::Victories(World &world, Players &players, GameLink &link, SignIn &signIn, Fights &fights)
    : link(link), unread(world.Keep<OrderedMap<std::string, std::vector<std::string>>>("Victories"))
{
    subscriptions.Follow(players.OnRenamed, [this](const std::string &before, const std::string &now) {
        MoveToName(unread, before, now);
    });
    subscriptions.Follow(signIn.OnSignedIn, std::bind_front(&Victories::TellAgain, this));
    subscriptions.Follow(fights.OnKill,
                         [this](Player &player, const JobTask &monster, const PlayerBlow &kill) {
                             if (monster.IsBoss)
                                 KeepKill(player, kill);
                         });
}

/// What lies in his bag is reported with the fight.
void Victories::KeepKill(Player &player, const PlayerBlow &kill)
{
    PlayerHitsEnemyMessage message{.EndCombat = true};
    if (kill.Loot && player.Loot.AmountOf(kill.Loot->ItemId) == 0)
        message.Loot = {kill.Loot->ItemId, int(kill.Loot->Amount)};
    Keep(player, message);
}

void Victories::KeepText(const Player &player, const std::string &text)
{
    if (!link.Find(player))
        return;
    FindOrAdd(unread, player.Username).push_back(text);
    link.OnceRead(player, [this, &player, text] { Forget(player, text); });
}

void Victories::Forget(const Player &player, const std::string &text)
{
    auto *texts = unread.Find(player.Username);
    if (!texts)
        return;
    if (const auto found = std::ranges::find(*texts, text); found != texts->end())
        texts->erase(found);
    if (texts->empty())
        unread.Remove(player.Username);
}

void Victories::TellAgain(const Player &player)
{
    const auto texts = ValueOr(unread, player.Username);
    unread.Remove(player.Username);
    for (const auto &text : texts) {
        link.SendText(*link.Find(player), text);
        KeepText(player, text);
    }
}

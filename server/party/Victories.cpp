#include "server/party/Victories.h"

#include <algorithm>

#include "base/MapValues.h"
#include "engine/Clock.h"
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

void Victories::KeepText(Player &player, const std::string &text)
{
    const auto *session = link.Find(player);
    if (!session || !session->Client)
        return;
    FindOrAdd(unread, player.Username).push_back(text);
    routines.Start(ForgetOnceRead(player, *session, text));
}

/// A client answers behind all that it has been sent before. On a bad line that may take several questions.
Routine<> Victories::ForgetOnceRead(Player &player, GameLink::Session session, std::string text)
{
    while (!co_await link.IsThere(session)) {
        co_await Clock::Seconds(1);
        if (const auto *now = link.Find(player); !now || now->Id != session.Id)
            co_return;
    }
    auto *texts = unread.Find(player.Username);
    if (!texts)
        co_return;
    if (const auto found = std::ranges::find(*texts, text); found != texts->end())
        texts->erase(found);
    if (texts->empty())
        unread.Remove(player.Username);
}

void Victories::TellAgain(const Player &player)
{
    for (const auto &text : ValueOr(unread, player.Username))
        link.SendText(*link.Find(player), text);
    unread.Remove(player.Username);
}

#pragma once

#include "base/MapValues.h"
#include "server/World.h"
#include "server/account/SignIn.h"
#include "server/combat/Fights.h"

/// Sees to it that players hear what they have won, also those whose line was dead at that moment. They are
/// told once more at their next sign-in, when their snapshot has all that it brought.
class Victories
{
public:
    Victories(World &world, Players &players, GameLink &link, SignIn &signIn, Fights &fights);

    /// What nobody else would ever say, such as what was drawn for him.
    void Tell(const Player &player, const AnyMessage auto &message)
    {
        link.Tell(player, message);
        Keep(player, message);
    }
    /// Right after he was told of it. The message comes again if his client has not read that.
    void Keep(const Player &player, const AnyMessage auto &message) { KeepText(player, ToJson(message)); }
    /// Of what went on for somebody who is away.
    void KeepUntilBack(const Player &player, const AnyMessage auto &message)
    {
        FindOrAdd(unread, player.Username).push_back(ToJson(message));
    }

private:
    void KeepText(const Player &player, const std::string &text);
    void Forget(const Player &player, const std::string &text);
    /// Of a boss that fell to his group, or ended his own fight.
    void KeepKill(Player &player, const PlayerBlow &kill);
    void TellAgain(const Player &player);

    GameLink &link;
    OrderedMap<std::string, std::vector<std::string>> &unread; ///< messages by player
    Subscriptions subscriptions;
};

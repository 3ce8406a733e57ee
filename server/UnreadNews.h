#pragma once

#include <memory>
#include <set>

#include "server/GameLink.h"

/// Who has not read some news yet. What he asks for means something else by now, such as "throw it all away"
/// or "buy the next one".
class UnreadNews
{
public:
    /// Right after the player was told.
    void Add(GameLink &link, const Player &player)
    {
        if (const auto *session = link.Find(player); session && session->HasSnapshot)
            link.OnceRead(player, [links = links, told = links->insert(session->Id)] { links->erase(told); });
    }
    bool Has(const GameLink::Session &session) const { return links->contains(session.Id); }

private:
    /// Each link as often as it has been told. Those that end unread may stay: no other is called the same.
    std::shared_ptr<std::multiset<Guid>> links = std::make_shared<std::multiset<Guid>>();
};

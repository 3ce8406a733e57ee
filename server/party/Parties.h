#pragma once

#include <memory>

#include "server/GameServer.h"
#include "server/party/Party.h"

/// All parties and their members. A player can be in one party at a time, and remains in it until leaving it
/// or signing out:
///
///     auto &raid = parties.Create<RaidParty>(leader, level);
///     parties.Join(raid, player);
///     if (auto *raid = parties.FindByPlayer<RaidParty>(player)) …
class Parties
{
public:
    Event<Party &, Player &> OnJoined;
    /// Raised after the player was removed from the party. A party without members is deleted afterwards.
    Event<Party &, Player &> OnLeft;

    explicit Parties(GameServer &gameServer);

    /// Creates a party of this type from `args`. The leader is its first member.
    template<std::derived_from<Party> Kind, class... Args>
    Kind &Create(Player &leader, Args &&...args)
    {
        auto party = std::make_unique<Kind>(std::forward<Args>(args)...);
        auto &created = *party;
        all.push_back(std::move(party));
        Join(created, leader);
        return created;
    }
    void Join(Party &party, Player &player);
    /// Does nothing if the player is not in a party.
    void Leave(Player &player);
    /// Removes members whose current fight has cost a boss key, because the party's next activity would end
    /// that fight. Does not remove `initiator`, who starts the activity. Returns the remaining members.
    std::vector<Player *> PrepareStart(Party &party, const Player &initiator);

    /// Returns `nullptr` if the player is not in a party of this type.
    template<std::derived_from<Party> Kind = Party>
    Kind *FindByPlayer(const Player &player)
    {
        for (const auto &party : all)
            if (party->Find(player))
                return dynamic_cast<Kind *>(party.get());
        return nullptr;
    }
    template<std::derived_from<Party> Kind>
    std::vector<Kind *> All()
    {
        std::vector<Kind *> found;
        for (const auto &party : all)
            if (auto *partyOfKind = dynamic_cast<Kind *>(party.get()))
                found.push_back(partyOfKind);
        return found;
    }

private:
    std::vector<std::unique_ptr<Party>> all;
    Subscription signOuts;
};

#pragma once

#include <memory>

#include "server/GameServer.h"
#include "server/party/Party.h"

/// Who is in which party. Everybody is in one at a time, of whatever kind, until he leaves it or signs out.
///
///     auto &raid = parties.Create<RaidParty>(leader, level);
///     parties.Join(raid, player);
///     if (auto *raid = parties.FindByPlayer<RaidParty>(player)) …
class Parties
{
public:
    Event<Party &, Player &> OnJoined;
    /// He is out of it, and the others have closed up. Without others the party goes next.
    Event<Party &, Player &> OnLeft;

    explicit Parties(GameServer &gameServer);

    /// Makes a party of that kind from the arguments.
    template<std::derived_from<Party> Kind, class... Args>
    Kind &Create(Player &leader, Args &&...args)
    {
        auto party = std::make_unique<Kind>(std::forward<Args>(args)...);
        auto &made = *party;
        all.push_back(std::move(party));
        Join(made, leader);
        return made;
    }
    void Join(Party &party, Player &player);
    /// Does nothing without a party.
    void Leave(Player &player);
    /// Before one of them begins what they wait for: those who go along. Nobody else ends a fight that has
    /// cost a key, so whoever is in one leaves the party.
    std::vector<Player *> PrepareStart(Party &party, const Player &beginner);

    /// Null without one of that kind.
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
            if (auto *one = dynamic_cast<Kind *>(party.get()))
                found.push_back(one);
        return found;
    }

private:
    std::vector<std::unique_ptr<Party>> all;
    Subscription signOuts;
};

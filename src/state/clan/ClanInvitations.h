#pragma once

#include <string>
#include <vector>

#include "state/SceneSingleton.h"

/// The clans that have invited the player, in the order in which they did, each as often as it did.
class ClanInvitations : public SceneSingleton<ClanInvitations>
{
public:
    static inline Event<> OnChanged;

    ClanInvitations();

    const std::vector<std::string> &ClanNames() const { return clanNames; }
    /// One invitation of that clan.
    void Remove(const std::string &clanName);
    void Clear();

private:
    std::vector<std::string> clanNames;
};

#pragma once

#include <string>
#include <vector>

#include "state/SceneSingleton.h"

/// The clans that have invited the player, oldest invitation first. Contains a clan once for each of its
/// invitations.
class ClanInvitations : public SceneSingleton<ClanInvitations>
{
public:
    static inline Event<> OnChanged;

    ClanInvitations();

    const std::vector<std::string> &ClanNames() const { return clanNames; }
    /// Removes one invitation from this clan.
    void Remove(const std::string &clanName);
    void Clear();

private:
    std::vector<std::string> clanNames;
};

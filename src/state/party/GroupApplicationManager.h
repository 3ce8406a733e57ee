#pragma once

#include <string>
#include <vector>

#include "state/SceneSingleton.h"

/// Players who have applied to join the local player's lobby, for a group fight or a raid. They stay in the
/// list until the local player accepts or declines them, even if the lobby no longer exists.
class GroupApplicationManager : public SceneSingleton<GroupApplicationManager>
{
public:
    /// Usernames without duplicates, oldest application first.
    using Applicants = std::vector<std::string>;

    /// Raised when a player applies, also if the same player has applied before. Passes the username and all
    /// applicants for the same lobby.
    static inline Event<const std::string &, const Applicants &> OnApplicationReceived;

    GroupApplicationManager();

    const Applicants &RaidApplications() const { return raidApplicants; }
    const Applicants &CombatApplications() const { return combatApplicants; }

    // If the player has applied for a group fight and a raid, both applications are accepted or declined.
    void AcceptApplication(const std::string &username);
    void DeclineApplication(const std::string &username);

private:
    static void AddApplicant(Applicants &applicants, const std::string &username);

    Applicants raidApplicants;
    Applicants combatApplicants;
};

#pragma once

#include <string>
#include <vector>

#include "state/SceneSingleton.h"

/// Players who have applied to join the player's lobby, for a group fight or a raid. They stay in the list
/// until the player accepts or declines them, even if the lobby no longer exists.
class GroupApplicationManager : public SceneSingleton<GroupApplicationManager>
{
public:
    /// Usernames, oldest application first, without duplicates.
    using Applicants = std::vector<std::string>;

    /// Raised for every application, even if the player has applied before. Passes the username and the list
    /// of applicants for the same lobby, which exists as long as this object.
    static inline Event<const std::string &, const Applicants &> OnApplicationReceived;

    GroupApplicationManager();

    const Applicants &RaidApplications() const { return raidApplicants; }
    const Applicants &CombatApplications() const { return combatApplicants; }

    // These functions apply to both lobbies if the player has applied to both.
    void AcceptApplication(const std::string &username);
    void DeclineApplication(const std::string &username);

private:
    static void AddApplicant(Applicants &applicants, const std::string &username);

    Applicants raidApplicants;
    Applicants combatApplicants;
};

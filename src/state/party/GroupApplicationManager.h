#pragma once

#include <string>
#include <vector>

#include "state/SceneSingleton.h"

/// Who asks to join the player's lobby, for a group fight or for a raid. Each stays until he has an answer,
/// also when that lobby is gone.
class GroupApplicationManager : public SceneSingleton<GroupApplicationManager>
{
public:
    /// In the order in which they came, each once.
    using Applicants = std::vector<std::string>;

    /// Somebody has asked, maybe not for the first time. With all who ask for the same, in a list that lasts
    /// as long as this.
    static inline Event<const std::string &, const Applicants &> OnApplicationReceived;

    GroupApplicationManager();

    const Applicants &RaidApplications() const { return raid; }
    const Applicants &CombatApplications() const { return combat; }

    // For both lobbies, if he has asked for both.
    void AcceptApplication(const std::string &username);
    void DeclineApplication(const std::string &username);

private:
    static void Take(Applicants &applicants, const std::string &username);

    Applicants raid;
    Applicants combat;
};

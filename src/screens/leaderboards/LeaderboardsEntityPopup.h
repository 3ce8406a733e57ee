#pragma once

#include "engine/SingleRoutine.h"
#include "screens/leaderboards/LeaderboardsProfileList.h"
#include "ui/popups/BaseHardPopup.h"

/// Shows the ranks of a player, a clan or a player's pets, after a search or a click in the leaderboards.
class LeaderboardsEntityPopup : public BaseHardPopup, public IResetPopupStateOnLogout
{
    VIEW_MODEL(LeaderboardsEntityPopup)
    WIDGET(title)
    CHILD(LeaderboardsProfileList, profile)
    WIDGET(recruitmentPage)

public:
    LeaderboardsEntityPopup();

    /// Requests a profile and opens the popup when the profile has arrived. A new request cancels the
    /// previous one.
    static void Load(const std::string &entityName, LeaderboardEntityType entityType);
    static void StopLoading();

    void Setup(std::string entityName, LeaderboardEntityType entityType, PlayerProfile found);
    void ResetState() override;

private:
    static Routine<> LoadLeaderboardEntityPage(std::string entityName, LeaderboardEntityType entityType);
    void ShowTitle();

    std::string entityName;
    LeaderboardEntityType entityType{};
    SingleRoutine loading;
};

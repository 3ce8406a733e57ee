#pragma once

#include "engine/RoutineSlot.h"
#include "screens/leaderboards/LeaderboardsProfileList.h"
#include "ui/popups/BaseHardPopup.h"

/// The profile of a player, a clan or somebody's pets, looked up from the leaderboards.
class LeaderboardsEntityPopup : public BaseHardPopup, public IResetPopupStateOnLogout
{
    SCREEN(LeaderboardsEntityPopup)
    WIDGET(title)
    CHILD(LeaderboardsProfileList, profile)
    WIDGET(recruitmentPage)

public:
    LeaderboardsEntityPopup();

    /// Asks for a profile and opens it. Only the last one that was asked for opens, and none when the
    /// leaderboards have been closed meanwhile.
    static void Load(const std::string &entityName, LeaderboardEntityType entityType);
    static void StopLoading();

    void Setup(std::string entityName, LeaderboardEntityType entityType, PlayerProfile found);
    void ResetState() override;

private:
    static Routine<> LoadLeaderboardEntityPage(std::string entityName, LeaderboardEntityType entityType);
    void ShowTitle();

    std::string entityName;
    LeaderboardEntityType entityType{};
    RoutineSlot loading;
};

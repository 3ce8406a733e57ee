#include "screens/leaderboards/LeaderboardPopups.h"

#include "screens/leaderboards/LeaderboardsEntityPopup.h"
#include "screens/leaderboards/LeaderboardsNewPopup.h"
#include "ui/popups/PopupManager.h"

void RegisterLeaderboardPopups(PopupManager &popups)
{
    popups.Register<LeaderboardsEntityPopup, LeaderboardsNewPopup>();
}

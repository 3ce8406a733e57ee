#include "engine/PersistentData.h"
#include "screens/account/AchievementsPopup.h"
#include "screens/account/AdsViewPopup.h"
#include "screens/account/ReviewPromptPopup.h"
#include "session/UpdateAvailablePopup.h"
#include "state/account/Achievements.h"
#include "tests/stories/Screenshot.h"
#include "tests/stories/lobby/LobbyStory.h"
#include "ui/popups/ConfirmationPopup.h"

SCREENSHOT(LobbyStory, ConfirmationPopup)
{
    Form().playAsGuest.click();
    ASSERT_TRUE(ReachesModeChoice());
    Lobby().modeSelection.ironmanMode.click();
}

SCREENSHOT(Story, UpdateAvailablePopup)
{
    server->Console.Run("build 1.5");
    NetworkClient::SetupClient(Register("Ann"));
    ASSERT_TRUE(StepUntil([&] { return Popup<UpdateAvailablePopup>().IsOpen(); }));
}

SCREENSHOT(Story, AchievementsPopup, AchievementEntry)
{
    const auto &ann = AddPlayer("Ann");
    PersistentData::Delete("Achievements");
    Play(ann);
    Achievements::Unlock(AchievementType::KillDragon);
    AdvanceTime(20); // until the toasts have closed
    Popups::Open<AchievementsPopup>();
}

SCREENSHOT(Story, AdsViewPopup)
{
    Play(AddPlayer("Ann"));
    server->Console.Run("boost me 5000");
    NextMessage();
    CloseMessage();
    Popups::Open<AdsViewPopup>();
}

SCREENSHOT(Story, ReviewPromptPopup)
{
    Play(AddPlayer("Ann"));
    Popups::Open<ReviewPromptPopup>();
}

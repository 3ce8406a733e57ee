#include "session/UpdateAvailablePopup.h"
#include "tests/stories/Cause.h"
#include "tests/stories/account/LobbyStory.h"

CAUSE(LobbyStory, ConfirmationPopup)
{
    Form().playAsGuest.click();
    ASSERT_TRUE(ReachesModeChoice());
    Lobby().modeSelection.ironmanMode.click();
}

CAUSE(Story, UpdateAvailablePopup)
{
    server->Console.Run("build 1.5");
    NetworkClient::SetupClient(Register("Ann"));
    ASSERT_TRUE(StepUntil([&] { return Popup<UpdateAvailablePopup>().IsOpen(); }));
}

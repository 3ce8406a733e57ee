#pragma once

#include "screens/pets/PetOfflineProgressPanel.h"
#include "screens/skilling/MissedRewardsPanel.h"
#include "screens/skilling/SkillingOfflineProgressPanel.h"
#include "ui/popups/BaseHardPopup.h"

struct LoginDataMessage;

/// Greets the player and tells what his task has brought and cost while he was away. It only reports: the
/// inventory and the skills have it all already.
class LoginPopup : public BaseHardPopup
{
    SCREEN(LoginPopup)
    WIDGET(welcome)
    WIDGET(description)
    WIDGET(ended) ///< what did not go on, and why
    CHILD(MissedRewardsPanel, won)
    CHILD(SkillingOfflineProgressPanel, work)
    CHILD(PetOfflineProgressPanel, pet)
    WIDGET(loginDuration) ///< for developers

public:
    LoginPopup();

    void Initialize(const LoginDataMessage &data);

private:
    void ShowEnd();
    void ShowLoginDuration();
};

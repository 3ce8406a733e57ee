#pragma once

#include "screens/pets/PetOfflineProgressPanel.h"
#include "screens/skilling/SkillingOfflineProgressPanel.h"
#include "ui/popups/BaseHardPopup.h"

struct LoginDataMessage;

/// Welcomes the player after login and shows the offline progress, which the inventory and the skills already
/// include.
class LoginPopup : public BaseHardPopup
{
    VIEW_MODEL(LoginPopup)
    WIDGET(welcome)
    WIDGET(description)
    WIDGET(ended) ///< Tells which activity has stopped, and why.
    CHILD(SkillingOfflineProgressPanel, skillingProgress)
    CHILD(PetOfflineProgressPanel, pet)
    WIDGET(loginDuration) ///< Only visible if the developer tools are enabled.

public:
    LoginPopup();

    void Initialize(const LoginDataMessage &data);

private:
    void ShowReasonForEnd();
    void ShowLoginDuration();
};

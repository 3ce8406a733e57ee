#pragma once

#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/TextField.h"

/// A popup that sends an application to a clan, with an optional message.
class ApplyToClanPopup : public BaseHardPopup, public IResetPopupStateOnLogout
{
    VIEW_MODEL(ApplyToClanPopup)
    WIDGET(title)
    CONTROL(TextField, message)
    WIDGET(apply)

public:
    ApplyToClanPopup();

    void Setup(const std::string &clanName);
    void ResetState() override { message.SetText(""); }

private:
    void OnApplyButtonPressed();

    std::string clanName;
};

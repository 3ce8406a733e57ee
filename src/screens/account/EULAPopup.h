#pragma once

#include "ui/popups/BaseHardPopup.h"

/// The end-user agreement. Rejecting it closes the game.
class EULAPopup : public BaseHardPopup
{
    VIEW_MODEL(EULAPopup)
    WIDGET(accept)
    WIDGET(reject)

public:
    EULAPopup();

    /// Currently there is no agreement that players must accept before signing in.
    static bool NeedToShowPopup() { return false; }

    void Setup(std::function<void()> onAccept = {});
    void OnAcceptAgreementButtonPressed();
    void OnRejectAgreementButtonPressed();

protected:
    void OnHidden() override { onAccept = nullptr; }

private:
    std::function<void()> onAccept;
};

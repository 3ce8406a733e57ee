#pragma once

#include "ui/popups/BaseHardPopup.h"

/// The end-user agreement. Whoever rejects it cannot play.
class EULAPopup : public BaseHardPopup
{
    SCREEN(EULAPopup)
    WIDGET(accept)
    WIDGET(reject)

public:
    EULAPopup();

    /// There is no agreement that has to be accepted before a sign-in at present.
    static bool NeedToShowPopup() { return false; }

    void Setup(std::function<void()> onAccept = {});
    void OnAcceptAgreementButtonPressed();
    void OnRejectAgreementButtonPressed();

protected:
    void OnHidden() override { onAccept = nullptr; }

private:
    std::function<void()> onAccept;
};

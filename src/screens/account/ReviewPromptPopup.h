#pragma once

#include "ui/popups/BaseHardPopup.h"

/// Asks the player to review the game. If the player closes the popup, it is shown again later.
class ReviewPromptPopup : public BaseHardPopup
{
    VIEW_MODEL(ReviewPromptPopup)
    WIDGET(review)
    WIDGET(neverAskAgain)

public:
    /// The preference that prevents the popup from being shown again on this device.
    static constexpr auto PROMPT_PERMANENTLY_DECLINED_PLAYER_PREF = "reviewPromptPermanentlyDeclined";

    ReviewPromptPopup();

private:
    static void CloseForever(std::string_view thanks);
};

#pragma once

#include "ui/popups/BaseHardPopup.h"

/// Asks an established player to review the game. Closing it puts the answer off.
class ReviewPromptPopup : public BaseHardPopup
{
    SCREEN(ReviewPromptPopup)
    WIDGET(review)
    WIDGET(neverAskAgain)

public:
    /// The preference that ends the question for good on this device.
    static constexpr auto PROMPT_PERMANENTLY_DECLINED_PLAYER_PREF = "reviewPromptPermanentlyDeclined";

    ReviewPromptPopup();

private:
    static void Answer(std::string_view thanks);
};

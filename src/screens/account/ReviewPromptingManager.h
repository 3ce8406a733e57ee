#pragma once

#include "base/Event.h"

/// Asks players who have been here for a while to review the game, when they change to another page.
class ReviewPromptingManager
{
public:
    ReviewPromptingManager();

private:
    static void TryPromptReview();

    Subscription tabChanges;
};

#pragma once

#include "base/Event.h"

/// Shows the popup that asks for a review when an established player changes the page.
class ReviewPromptingManager
{
public:
    ReviewPromptingManager();

private:
    static void TryPromptReview();

    Subscription tabChanges;
};

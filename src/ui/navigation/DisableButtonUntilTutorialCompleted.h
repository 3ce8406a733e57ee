#pragma once

#include "ui/Widget.h"
#include "ui/navigation/TutorialState.h"

/// Keeps a button from the player while the tutorial runs. It stands beside the button, as a member.
class DisableButtonUntilTutorialCompleted
{
public:
    explicit DisableButtonUntilTutorialCompleted(Widget &button)
        : stages(TutorialState::OnStageChanged.Subscribe([&button] { Update(button); }))
    {
        Update(button);
    }

private:
    static void Update(Widget &button) { button.SetInteractable(TutorialState::IsCompleted()); }

    Subscription stages;
};

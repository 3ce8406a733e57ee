#pragma once

#include "ui/Widget.h"
#include "ui/navigation/TutorialState.h"

/// Disables a button until the player has completed the tutorial. Declare it next to the button, as a member
/// of the same screen.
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

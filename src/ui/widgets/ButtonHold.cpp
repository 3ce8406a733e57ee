#include "ui/widgets/ButtonHold.h"

#include "engine/Clock.h"
#include "ui/navigation/TutorialState.h"

ButtonHold::ButtonHold()
{
    presses = OnPress.Subscribe([this](bool down) {
        pressDuration = 0;
        frames =
            down ? Clock::OnFrame.Subscribe([this](double seconds) { OnFrame(seconds); }) : Subscription();
    });
}

void ButtonHold::OnFrame(double seconds)
{
    // Treats a long press as a click during the tutorial, because the tutorial waits for one.
    if (!TutorialState::IsCompleted() && pressDuration > 0.25) {
        frames.Remove();
        click();
    }
    RaiseIfEnabled(OnHold);
    pressDuration += seconds;
}

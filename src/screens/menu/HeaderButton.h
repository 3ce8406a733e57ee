#pragma once

#include "ui/Screen.h"
#include "ui/navigation/DisableButtonUntilTutorialCompleted.h"
#include "ui/text/LocalizationText.h"

/// An icon in the game's header that leads to a feature:
/// `frame.header.Add<HeaderButton>("chat-bubble", "chat", OpenChat)`.
class HeaderButton : public Screen
{
    SCREEN(HeaderButton)
    CONTROL(LocalizationText, button) ///< hidden, it takes no room
    WIDGET(badge)                     ///< a dot while it has no text

public:
    /// The name is a text key, for the tooltip and for screen readers.
    HeaderButton(Screen *parent, std::string_view icon, std::string_view name, std::function<void()> onPress);

    /// How many things wait behind the button; 0 takes the badge away.
    void SetBadge(int count);
    /// Something waits that is not counted.
    void SetDot(bool lit);
    /// Swells once.
    void Pulse();

protected:
    void OnShown() override { button.UpdateLocalization(); }

private:
    DisableButtonUntilTutorialCompleted waiting{button};
};

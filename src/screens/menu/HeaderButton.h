#pragma once

#include "ui/ViewModel.h"
#include "ui/navigation/DisableButtonUntilTutorialCompleted.h"
#include "ui/text/LocalizationText.h"

/// An icon in the game's header that opens a feature. Example: `frame.header.Add<HeaderButton>("chat-bubble",
/// "chat", OpenChat)`
class HeaderButton : public ViewModel
{
    VIEW_MODEL(HeaderButton)
    CONTROL(LocalizationText, button) ///< Icon, and tooltip in the player's language.
    WIDGET(badge)                     ///< A number, or a dot if it has no text.

public:
    /// `nameKey` is the localization key of the button's name, which is shown as a tooltip.
    HeaderButton(ViewModel *parent, std::string_view icon, std::string_view nameKey,
                 std::function<void()> onPress);

    /// Shows a number on the button. 0 hides it.
    void SetBadge(int count);
    /// Shows or hides a notification dot on the button.
    void SetDot(bool visible);
    /// Enlarges the button for a moment.
    void Pulse();

protected:
    void OnShown() override { button.UpdateLocalization(); }

private:
    DisableButtonUntilTutorialCompleted waiting{button};
};

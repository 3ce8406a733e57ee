#pragma once

#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/TextField.h"

/// Asks the player for one line of text.
class GenericInputFieldPopup : public BaseHardPopup, public IResetPopupStateOnLogout
{
    VIEW_MODEL(GenericInputFieldPopup)
    WIDGET(title)
    CONTROL(TextField, input)
    WIDGET(confirm)

public:
    GenericInputFieldPopup();

    /// If `initialText` is empty and the title is the same as last time, the field keeps the player's last
    /// input. `confirmCallback` has to check the text and close the popup.
    void Setup(std::string_view localizedTitle, std::string_view initialText, int maxCharacters,
               std::function<void(const std::string &)> confirmCallback);

    void ResetState() override { input.SetText(""); }

private:
    std::function<void(const std::string &)> confirmCallback;
};

#pragma once

#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/TextField.h"

/// Asks for one line of text.
class GenericInputFieldPopup : public BaseHardPopup, public IResetPopupStateOnLogout
{
    SCREEN(GenericInputFieldPopup)
    WIDGET(title)
    CONTROL(TextField, input)
    WIDGET(confirm)

public:
    GenericInputFieldPopup();

    /// An empty message keeps what the player has last answered to this question. The callback checks the
    /// text and closes the popup.
    void Setup(std::string_view localizedTitle, std::string_view currentInputFieldMessage, int maxCharacters,
               std::function<void(const std::string &)> confirmCallback);

    void ResetState() override { input.SetText(""); }

private:
    std::function<void(const std::string &)> confirmCallback;
};

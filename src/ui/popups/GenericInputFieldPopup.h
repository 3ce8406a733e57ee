#pragma once

#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/TextField.h"

/// Asks for one line of text.
class GenericInputFieldPopup : public BaseHardPopup
{
    SCREEN(GenericInputFieldPopup)
    WIDGET(title)
    CONTROL(TextField, input)
    WIDGET(confirm)

public:
    GenericInputFieldPopup();

    /// An empty message keeps what was typed last. The callback checks the text and closes the popup.
    void Setup(std::string_view localizedTitle, std::string_view currentInputFieldMessage, int maxCharacters,
               std::function<void(const std::string &)> confirmCallback);

private:
    std::function<void(const std::string &)> confirmCallback;
};

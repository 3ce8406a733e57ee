#pragma once

#include "ui/popups/BaseHardPopup.h"
#include "ui/popups/Popups.h"

/// Shows a message that the player can only read and close.
class GenericPopup : public BaseHardPopup
{
    VIEW_MODEL(GenericPopup)
    WIDGET(message)
    WIDGET(kind)

public:
    GenericPopup();

    /// Hides `popupBeneath` until the message is closed. `keepOnTabChange` keeps the message open when
    /// the player changes pages.
    void Setup(std::string_view message, BaseHardPopup *popupBeneath = nullptr, bool keepOnTabChange = false);
    void SetupAndLocalize(std::string_view localizationKey);
    /// Sets the title, icon and colour of the current message. Call it after `Setup`, which resets them.
    void SetKind(MessageKind messageKind);

    void Hide() override;
    void Close() override;

private:
    BaseHardPopup *popupBeneath = nullptr;
};

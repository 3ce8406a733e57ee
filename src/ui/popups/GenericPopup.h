#pragma once

#include "ui/popups/BaseHardPopup.h"
#include "ui/popups/Popups.h"

/// A message to read and close.
class GenericPopup : public BaseHardPopup
{
    SCREEN(GenericPopup)
    WIDGET(message)
    WIDGET(kind)

public:
    GenericPopup();

    /// The popup beneath is hidden meanwhile and comes back afterwards.
    void Setup(std::string_view message, BaseHardPopup *popupBeneath = nullptr,
               bool dontHideFromOutsideScript = false);
    void SetupAndLocalize(std::string_view localizationKey);
    /// For the message that is being set up; else it is any other.
    void SetKind(MessageKind notice);

    void Hide() override;
    void Close() override;

private:
    BaseHardPopup *popupBeneath = nullptr;
};

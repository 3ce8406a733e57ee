#pragma once

#include "ui/popups/BaseHardPopup.h"

/// A message to read and close.
class GenericPopup : public BaseHardPopup
{
    SCREEN(GenericPopup)
    WIDGET(message)

public:
    GenericPopup();

    /// The popup beneath is hidden meanwhile and comes back afterwards.
    void Setup(std::string_view message, BaseHardPopup *popupBeneath = nullptr,
               bool dontHideFromOutsideScript = false);
    void SetupAndLocalize(std::string_view localizationKey);

    void Hide() override;
    void Close() override;

private:
    BaseHardPopup *popupBeneath = nullptr;
};

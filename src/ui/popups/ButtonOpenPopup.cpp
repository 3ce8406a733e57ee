#include "ui/popups/ButtonOpenPopup.h"

#include "engine/LocalizationManager.h"
#include "ui/popups/GenericPopup.h"
#include "ui/popups/PopupManager.h"

ButtonOpenPopup::ButtonOpenPopup()
{
    clicks = OnClick.Subscribe([this] { OpenPopup(); });
}

void ButtonOpenPopup::OpenPopup() const
{
    auto &popups = PopupManager::Instance();
    if (PopupType == HardPopup::GenericPopup)
        popups.SetupHardPopup<GenericPopup>().Setup(LocalizationManager::GetLocalizedValue(LocalizationKey));
    else
        popups.SetupHardPopup(PopupType).Show();
}

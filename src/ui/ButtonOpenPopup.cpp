/*
 * Opens the popup chosen by PopupType on each click. A generic popup is set up with a localized
 * text, the others are simply shown.
 */
#include "ui/ButtonOpenPopup.h"

#include "engine/LocalizationManager.h"
#include "ui/GenericPopup.h"
#include "ui/PopupManager.h"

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

#include "ui/popups/ButtonOpenPopup.h"

#include "ui/popups/HardPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/Popups.h"

ButtonOpenPopup::ButtonOpenPopup()
{
    clicks = OnClick.Subscribe([this] { OpenPopup(); });
}

void ButtonOpenPopup::OpenPopup() const
{
    if (PopupType == HardPopup::GenericPopup)
        Popups::ShowLocalized(LocalizationKey);
    else
        PopupManager::Instance().SetupHardPopup(PopupType).Show();
}

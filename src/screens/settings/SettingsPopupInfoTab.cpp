#include "screens/settings/SettingsPopupInfoTab.h"

#include "screens/account/DataDeletionRequestPopup.h"
#include "screens/account/EULAPopup.h"
#include "ui/popups/Popups.h"

SettingsPopupInfoTab::SettingsPopupInfoTab(Screen *above) : ISettingsPopupTab(above, SettingsTab::Info)
{
    WhileActive(agreement.OnClick, [] { Popups::Open<EULAPopup>(); });
    WhileActive(dataDeletion.OnClick, [this] { OnClickDeleteDataButton(); });
}

void SettingsPopupInfoTab::Setup()
{
    dataDeletion.SetInteractable(IsInGame());
    signInFirst.SetVisible(!IsInGame());
}

void SettingsPopupInfoTab::OnClickDeleteDataButton()
{
    Popups::Open<DataDeletionRequestPopup>();
}

#include "ui/popups/GenericPopup.h"

#include "engine/LocalizationManager.h"

GenericPopup::GenericPopup()
{
}

void GenericPopup::Setup(std::string_view message, BaseHardPopup *popupBeneath,
                         bool dontHideFromOutsideScript)
{
    FinishHiding();
    this->message.SetMarkup(message);
    this->popupBeneath = popupBeneath;
    DontHideFromOutsideScript = dontHideFromOutsideScript;
    CloseFromBackgroundClick = true;
    if (popupBeneath)
        popupBeneath->Hide();
    Show();
    MoveToFront();
}

void GenericPopup::SetupAndLocalize(std::string_view localizationKey)
{
    FinishHiding();
    message.SetMarkup(LocalizationManager::GetLocalizedValue(localizationKey));
    CloseFromBackgroundClick = true;
    Show();
}

void GenericPopup::Hide()
{
    BaseHardPopup::Hide();
    if (auto *beneath = std::exchange(popupBeneath, nullptr))
        beneath->Show();
}

void GenericPopup::Close()
{
    // Kept any longer, it would bring back a popup closed long ago.
    popupBeneath = nullptr;
    BaseHardPopup::Close();
}

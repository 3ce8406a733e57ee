#include "ui/popups/Popups.h"

#include "engine/LocalizationManager.h"
#include "ui/popups/GenericPopup.h"
#include "ui/popups/PopupManager.h"

void Popups::ShowMessage(std::string_view message, MessageOptions options)
{
    auto &popup = PopupManager::Instance().SetupHardPopup<GenericPopup>(options.HidePopupOnTop);
    popup.Setup(message, nullptr, options.KeepOnTabChange);
}

void Popups::ShowLocalized(std::string_view key)
{
    ShowMessage(LocalizationManager::GetLocalizedValue(key));
}

void Popups::ShowLocalized(std::string_view key, const std::vector<std::string> &values)
{
    ShowMessage(LocalizationManager::FormatLocalizedValue(key, values));
}

Routine<> Popups::UntilMessageIsClosed()
{
    while (PopupManager::Instance().PopupIsActive(HardPopup::GenericPopup))
        co_await Clock::Seconds(0.05);
}

void Popups::ShowToast(std::string title, std::string message, SoftMessage options)
{
    // Messages may arrive while no scene is there to show them.
    if (auto *toasts = SoftPopupManager::Instance())
        toasts->ShowSoftMessagePopup(std::move(title), std::move(message), std::move(options));
}

void Popups::ShowLoading()
{
    PopupManager::Instance().SetupDefaultLoadingPopup();
}

void Popups::HideLoading()
{
    PopupManager::Instance().HideLoadingPopupIfActive();
}

void Popups::CloseAll()
{
    PopupManager::Instance().CloseAllActivePopups();
}

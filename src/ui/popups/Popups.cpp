#include "ui/popups/Popups.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/GenericPopup.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/SoftPopupManager.h"

void Popups::ShowLocalized(std::string_view key, const Markup::Values &values, MessageOptions options)
{
    ShowMessage(Markup::Localized(key, values), options);
}

void Popups::ShowSuccess(std::string_view key, const Markup::Values &values, MessageOptions options)
{
    options.Kind = MessageKind::Success;
    ShowLocalized(key, values, options);
}

void Popups::ShowError(std::string_view key, const Markup::Values &values, MessageOptions options)
{
    options.Kind = MessageKind::Refusal;
    ShowLocalized(key, values, options);
}

void Popups::ShowMessage(std::string_view markup, MessageOptions options)
{
    auto &popup = Prepare<GenericPopup>(options.HidePopupOnTop);
    popup.Setup(markup, nullptr, options.KeepOnTabChange);
    popup.SetKind(options.Kind);
}

Routine<> Popups::UntilMessageIsClosed()
{
    while (PopupManager::Instance().PopupIsActive(HardPopup::GenericPopup))
        co_await Clock::Seconds(0.05);
}

ConfirmationPopup &Popups::Ask(std::string_view key, const Markup::Values &values,
                               std::function<void()> onConfirm, Question options)
{
    options.confirmAction = std::move(onConfirm);
    options.confirmationText = Markup::Localized(key, values);
    return Open<ConfirmationPopup>(std::move(options));
}

ConfirmationPopup &Popups::Ask(std::string_view key, std::function<void()> onConfirm, Question options)
{
    return Ask(key, Markup::Values(), std::move(onConfirm), std::move(options));
}

ConfirmationPopup &Popups::AskYesOrNo(std::string_view key, std::function<void()> onYes,
                                      std::function<void()> onNo, std::string titleKey)
{
    return Ask(key, std::move(onYes),
               {.actionKey = std::move(titleKey),
                .declineAction = std::move(onNo),
                .acceptText = Markup::Localized("yes"),
                .declineText = Markup::Localized("no")});
}

void Popups::ShowLocalizedToast(std::string_view titleKey, std::string_view key, const Markup::Values &values,
                                ToastOptions options)
{
    ShowToast(Markup::Localized(titleKey), Markup::Localized(key, values), std::move(options));
}

void Popups::ShowToast(std::string title, std::string markup, ToastOptions options)
{
    // Drops toasts between two scenes, when no manager exists.
    if (auto *toasts = SoftPopupManager::Instance())
        toasts->ShowSoftMessagePopup(std::move(title), std::move(markup), std::move(options));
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

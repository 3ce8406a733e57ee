#include "ui/popups/ConfirmationPopup.h"

#include "engine/LocalizationManager.h"
#include "ui/popups/PopupManager.h"
#include "ui/text/Markup.h"

namespace
{
std::string TextOr(const std::optional<std::string> &text, std::string_view key)
{
    return text ? *text : LocalizationManager::GetLocalizedValue(key);
}

void Run(const std::function<void()> &action)
{
    if (action)
        Log::Guard(action);
}
} // namespace

ConfirmationPopup::ConfirmationPopup()
{
    WhileActive(accept.OnClick, [this] { OnConfirmButtonPressed(); });
    WhileActive(decline.OnClick, [this] { OnDeclineButtonPressed(); });
}

void ConfirmationPopup::Setup(Question question)
{
    FinishHiding();
    asked = std::move(question);
    answered = false;
    CloseFromBackgroundClick = CanCloseWithEsc = asked.canCloseFromBackgroundClicks;
    IsUnrequested = asked.fromAnother;
    close.SetVisible(asked.canCloseFromBackgroundClicks);
    accept.SetColor(asked.dangerous ? "danger" : "");
    this->question.SetMarkup(TextOr(asked.confirmationText, "are_you_sure"));
    title.SetMarkup(asked.name.empty() ? Markup::Localized("please_confirm")
                                       : Markup::Localized("question_of", {Markup::Localized(asked.name)}));
    accept.SetMarkup(TextOr(asked.acceptText, "confirm"));
    decline.SetMarkup(TextOr(asked.declineText, "cancel"));
    if (asked.popupBeneath)
        asked.popupBeneath->Hide();
    Reopen();
}

void ConfirmationPopup::OnConfirmButtonPressed()
{
    if (answered || !IsOpen())
        return;
    // Copied, because the action may show the next question in this popup and replace `asked`.
    const auto action = asked.confirmAction;
    auto *beneath =
        asked.onlyShowPopupBeneathOnDecline ? nullptr : std::exchange(asked.popupBeneath, nullptr);
    if (asked.closeOnConfirm) {
        answered = true;
        Hide();
    }
    Run(action);
    ShowAgain(beneath);
}

void ConfirmationPopup::OnDeclineButtonPressed()
{
    if (answered || !IsOpen())
        return;
    answered = true;
    const auto action = asked.declineAction;
    auto *beneath = std::exchange(asked.popupBeneath, nullptr);
    Hide();
    ShowAgain(beneath);
    Run(action);
}

void ConfirmationPopup::HideFromBackgroundClick()
{
    const bool declines = asked.countBackgroundClickAsDecline && !std::exchange(answered, true);
    const auto action = asked.declineAction;
    Hide();
    if (declines)
        Run(action);
}

void ConfirmationPopup::Close()
{
    asked.popupBeneath = nullptr;
    BaseHardPopup::Close();
}

void ConfirmationPopup::ShowAgain(BaseHardPopup *beneath)
{
    if (!beneath)
        return;
    beneath->Show();
    // If the action has shown the next question, it belongs on top.
    if (IsOpen())
        PopupManager::Instance().SetupHardPopup(Popup());
}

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
    currentQuestion = std::move(question);
    answered = false;
    CloseFromBackgroundClick = CanCloseWithEsc = currentQuestion.canCloseFromBackgroundClicks;
    IsUnrequested = currentQuestion.askedByOtherPlayer;
    close.SetVisible(currentQuestion.canCloseFromBackgroundClicks);
    accept.SetColor(currentQuestion.dangerous ? "danger" : "");
    this->question.SetMarkup(TextOr(currentQuestion.confirmationText, "are_you_sure"));
    title.SetMarkup(currentQuestion.actionKey.empty()
                        ? Markup::Localized("please_confirm")
                        : Markup::Localized("question_of", {Markup::Localized(currentQuestion.actionKey)}));
    accept.SetMarkup(TextOr(currentQuestion.acceptText, "confirm"));
    decline.SetMarkup(TextOr(currentQuestion.declineText, "cancel"));
    if (currentQuestion.popupBeneath)
        currentQuestion.popupBeneath->Hide();
    Reopen();
}

void ConfirmationPopup::OnConfirmButtonPressed()
{
    if (answered || !IsOpen())
        return;
    // Copies the action, because it may show the next question in this popup and replace `currentQuestion`.
    const auto action = currentQuestion.confirmAction;
    auto *hiddenPopup = currentQuestion.onlyShowPopupBeneathOnDecline
                            ? nullptr
                            : std::exchange(currentQuestion.popupBeneath, nullptr);
    if (currentQuestion.closeOnConfirm) {
        answered = true;
        Hide();
    }
    Run(action);
    ShowAgain(hiddenPopup);
}

void ConfirmationPopup::OnDeclineButtonPressed()
{
    if (answered || !IsOpen())
        return;
    answered = true;
    const auto action = currentQuestion.declineAction;
    auto *hiddenPopup = std::exchange(currentQuestion.popupBeneath, nullptr);
    Hide();
    ShowAgain(hiddenPopup);
    Run(action);
}

void ConfirmationPopup::HideFromBackgroundClick()
{
    const bool declines = currentQuestion.countBackgroundClickAsDecline && !std::exchange(answered, true);
    const auto action = currentQuestion.declineAction;
    Hide();
    if (declines)
        Run(action);
}

void ConfirmationPopup::Close()
{
    currentQuestion.popupBeneath = nullptr;
    BaseHardPopup::Close();
}

void ConfirmationPopup::ShowAgain(BaseHardPopup *hiddenPopup)
{
    if (!hiddenPopup)
        return;
    hiddenPopup->Show();
    // If this popup already shows the next question, moves it in front of `hiddenPopup`.
    if (IsOpen())
        PopupManager::Instance().SetupHardPopup(Popup());
}

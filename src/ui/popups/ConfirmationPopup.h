#pragma once

#include "ui/popups/BaseHardPopup.h"

/// What a question asks and what follows from the answer. Absent texts are the usual ones: "are you
/// sure", "confirm" and "cancel".
struct Question {
    std::function<void()> confirmAction = {};
    std::function<void()> declineAction = {};
    std::optional<std::string> confirmationText = {};
    std::optional<std::string> acceptText = {};
    std::optional<std::string> declineText = {};
    /// Hidden while the question is open.
    BaseHardPopup *popupBeneath = nullptr;
    bool onlyShowPopupBeneathOnDecline = true;
    /// False: it has to be answered with one of its buttons.
    bool canCloseFromBackgroundClicks = true;
    bool closeOnConfirm = true;
    bool countBackgroundClickAsDecline = false;
    /// Something is lost by confirming.
    bool dangerous = false;
};

/// Asks the player a question. Open it with `Popups::Ask`.
class ConfirmationPopup : public BaseHardPopup
{
    SCREEN(ConfirmationPopup)
    WIDGET(question)
    WIDGET(accept)
    WIDGET(decline)

public:
    ConfirmationPopup();

    void Setup(Question question);
    void UpdateText(std::string_view text) { question.SetMarkup(text); }
    void UpdateConfirmAction(std::function<void()> action) { asked.confirmAction = std::move(action); }

    void OnConfirmButtonPressed();
    void OnDeclineButtonPressed();

    void HideFromBackgroundClick() override;
    void Close() override;

private:
    void ShowAgain(BaseHardPopup *beneath);

    Question asked;
    bool answered = false;
};

#pragma once

#include "ui/popups/BaseHardPopup.h"
#include "ui/popups/Popups.h"

/// A confirmation dialog. Open it with `Popups::Ask`.
class ConfirmationPopup : public BaseHardPopup
{
    VIEW_MODEL(ConfirmationPopup)
    WIDGET(title)
    WIDGET(question)
    WIDGET(accept)
    WIDGET(decline)

public:
    ConfirmationPopup();

    void Setup(Question question);
    void UpdateText(std::string_view text) { question.SetMarkup(text); }

    void OnConfirmButtonPressed();
    void OnDeclineButtonPressed();

    void HideFromBackgroundClick() override;
    void Close() override;

    /// Replaces the action of the open question. Currently unused.
    void UpdateConfirmAction(std::function<void()> action)
    {
        currentQuestion.confirmAction = std::move(action);
    }

private:
    void ShowAgain(BaseHardPopup *hiddenPopup);

    Question currentQuestion;
    bool answered = false;
};

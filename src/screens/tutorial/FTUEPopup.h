#pragma once

#include "screens/tutorial/TutorialHighlightableObject.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/PopupManager.h"

/// The guide, who leads a new player from his first ore to his first fight. He darkens the game, lights what
/// is to be pressed next, and says beside it what that is good for.
///
/// Only his manager and his own buttons send him away: whatever closes the other popups leaves him.
class FTUEPopup : public BaseHardPopup
{
    SCREEN(FTUEPopup)
    WIDGET(character)
    WIDGET(speechBubble)
    WIDGET(startTutorial)
    WIDGET(declineTutorial)
    WIDGET(currentStage)
    WIDGET(skipTutorial)
    WIDGET(endTutorial)
    CONTROL(TutorialHighlightableObject, target)
    Q_PROPERTY(QVariantList holes READ Holes NOTIFY holesChanged) ///< all that is in the light
    Q_PROPERTY(PopupManager *popups READ Popups CONSTANT)

public:
    FTUEPopup();

    /// Opens him, or brings him to the front, at the beginning of a stage.
    void Setup();
    void SetupCharacterAccordingToCurrentStep(int step);

    void ShowCharacter() { character.SetVisible(true); }
    void HideCharacter() { character.SetVisible(false); }
    void ShowSpeechBubble() { speechBubble.SetVisible(true); }
    void HideSpeechBubble() { speechBubble.SetVisible(false); }

    /// To be called with each drawn frame: whatever is lit may have moved.
    Q_INVOKABLE void measure();

    /// He stays when another popup wants the place.
    void OnReplaced() override {}

Q_SIGNALS:
    void holesChanged();

private:
    void SetupStageInfo();
    void ComeForward();
    static void EnterNextStage();
    static ConfirmationPopup &OnDeclineTutorialButtonPressed();
    void OnQuitButtonPressed();
    QVariantList Holes() const { return holes; }
    static PopupManager *Popups() { return &PopupManager::Instance(); }

    int currentStep = 0;
    QVariantList holes;
};

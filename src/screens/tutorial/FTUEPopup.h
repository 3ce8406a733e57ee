#pragma once

#include "screens/tutorial/TutorialHighlightableObject.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/PopupManager.h"

/// The guide who explains the tutorial to a new player. The popup darkens the game except for the highlighted
/// widgets, and shows the guide's text beside them.
/// Only `FTUEManager` and the popup's own buttons close it. It stays open when all other popups are closed.
class FTUEPopup : public BaseHardPopup
{
    VIEW_MODEL(FTUEPopup)
    WIDGET(character)
    WIDGET(speechBubble)
    WIDGET(startTutorial)
    WIDGET(declineTutorial)
    WIDGET(currentStage)
    WIDGET(skipTutorial)
    WIDGET(endTutorial)
    CONTROL(TutorialHighlightableObject, target)
    /// Highlighted areas, which are not darkened.
    Q_PROPERTY(QVariantList holes READ Holes NOTIFY holesChanged)
    Q_PROPERTY(PopupManager *popups READ Popups CONSTANT)

public:
    FTUEPopup();

    /// Opens the popup or brings it to the front, at the beginning of a stage.
    void Setup();
    void SetupCharacterAccordingToCurrentStep(int step);

    void ShowCharacter() { character.SetVisible(true); }
    void HideCharacter() { character.SetVisible(false); }
    void ShowSpeechBubble() { speechBubble.SetVisible(true); }
    void HideSpeechBubble() { speechBubble.SetVisible(false); }

    /// Updates the highlighted areas. Called for each rendered frame, because the highlighted widgets may
    /// have moved.
    Q_INVOKABLE void updateHoles();

    /// Stays open when another popup opens.
    void OnReplaced() override {}

Q_SIGNALS:
    void holesChanged();

private:
    void SetupStageInfo();
    void MoveInFrontOfTargets();
    static void EnterNextStage();
    static ConfirmationPopup &OnDeclineTutorialButtonPressed();
    void OnQuitButtonPressed();
    QVariantList Holes() const { return holes; }
    static PopupManager *Popups() { return &PopupManager::Instance(); }

    int currentStep = 0;
    QVariantList holes;
};

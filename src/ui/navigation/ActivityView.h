#pragma once

#include "ui/navigation/GameFrame.h"
#include "ui/popups/Popups.h"

/// A screen that replaces the navigation, the header and the current page for a while, such as a clan event.
/// These parts (`GameFrame`) are inactive during that time, and are shown again afterwards.
class ActivityView : public ViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("made by the game")

protected:
    ActivityView(ViewModel *parent, GameFrame &frame) : ViewModel(parent), frame(frame) {}

    void ReplaceGameFrame()
    {
        frame.SetActive(false);
        Popups::HideLoading(); // the hidden page no longer waits for its response
        SetActive(true);
    }
    void RestoreGameFrame()
    {
        SetActive(false);
        frame.SetActive(true);
    }

private:
    GameFrame &frame;
};

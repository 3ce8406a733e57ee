#pragma once

#include "ui/navigation/GameFrame.h"
#include "ui/popups/Popups.h"

/// Something that takes the window for a while in place of the game's frame, such as a clan's event. The
/// frame rests meanwhile with its page, which is shown anew afterwards.
class ActivityView : public Screen
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("made by the game")

protected:
    ActivityView(Screen *parent, GameFrame &frame) : Screen(parent), frame(frame) {}

    void TakeWindow()
    {
        frame.SetActive(false);
        Popups::HideLoading(); // the page has stopped waiting for what it has asked for
        SetActive(true);
    }
    void GiveWindowBack()
    {
        SetActive(false);
        frame.SetActive(true);
    }

private:
    GameFrame &frame;
};

#pragma once

#include <optional>

#include "state/clanevents/Minigame.h"
#include "ui/Screen.h"

/// The banner of a clan's event that goes on while the player looks at something else: back to it, or out of
/// it.
class MinigameActiveStaticPopup : public Screen
{
    SCREEN(MinigameActiveStaticPopup)
    WIDGET(banner) ///< all of it, as it grows
    WIDGET(eventImage)
    WIDGET(skill) ///< its picture, and its name in an event of a skill
    WIDGET(returnToEvent)
    WIDGET(exitEvent)

public:
    explicit MinigameActiveStaticPopup(Screen *parent);

    void Setup(const Minigame &minigame);
    void Hide() { SetActive(false); }

private:
    void ShowName();
    void OnExitButtonPressed() const;

    std::optional<Minigame> shown;
};

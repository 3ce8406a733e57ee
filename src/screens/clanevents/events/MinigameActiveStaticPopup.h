#pragma once

#include <optional>

#include "state/clanevents/Minigame.h"
#include "ui/ViewModel.h"

/// A banner that stays visible while a clan event continues in the background, with buttons to return to the
/// event and to leave it.
class MinigameActiveStaticPopup : public ViewModel
{
    VIEW_MODEL(MinigameActiveStaticPopup)
    WIDGET(banner) ///< the whole banner, which grows when it appears
    WIDGET(eventImage)
    WIDGET(skillOrEnemy) ///< icon and name of the skill, or the name of the enemy in a combat event
    WIDGET(returnToEvent)
    WIDGET(exitEvent)

public:
    explicit MinigameActiveStaticPopup(ViewModel *parent);

    void Setup(const Minigame &minigame);
    void Hide() { SetActive(false); }

private:
    void ShowName();
    void OnExitButtonPressed() const;

    std::optional<Minigame> shownEvent;
};

#pragma once

#include "base/Singleton.h"
#include "data/skilling/JobTask.h"
#include "ui/Screen.h"

/// The banner of a fight that goes on while the player looks at another page: back to it, or out of it.
/// Whoever leaves a fight running shows it, and says what its two buttons do.
class CombatActiveStaticPopup : public Screen, public Singleton<CombatActiveStaticPopup>
{
    SCREEN(CombatActiveStaticPopup)
    WIDGET(banner) ///< all of it, as it grows
    WIDGET(monster)
    WIDGET(returnToCombat)
    WIDGET(exitCombat)

public:
    explicit CombatActiveStaticPopup(Screen *parent);

    /// Without a way back of its own, the fight is on the combat page.
    void Setup(const JobTask &task, std::function<void()> exitCombat,
               std::function<void()> returnToPreviousView = {});
    /// Hides it if it shows that monster's fight.
    void Hide(const JobTask &task);

    void OnExitCombatButtonPressed();
    void OnReturnToCombatButtonPressed();

private:
    void FollowOwnFight();

    std::optional<JobTask> task; ///< a copy: a clan's boss is made for one fight
    std::function<void()> exitCombatCallback;
    std::function<void()> returnToPreviousViewCallback;
    Subscription states;
};

#pragma once

#include "base/Singleton.h"
#include "data/skilling/JobTask.h"
#include "ui/ViewModel.h"

/// A banner that stays open ("static") while a fight continues in the background. Has buttons to return to
/// the fight and to leave it.
class CombatActiveStaticPopup : public ViewModel, public Singleton<CombatActiveStaticPopup>
{
    VIEW_MODEL(CombatActiveStaticPopup)
    WIDGET(banner) ///< the whole banner, which grows when it appears
    WIDGET(monster)
    WIDGET(returnToCombat)
    WIDGET(exitCombat)

public:
    explicit CombatActiveStaticPopup(ViewModel *parent);

    /// Shows the banner with the monster. Its two buttons call the given functions. Without
    /// `returnToPreviousView`, the return button opens the combat page.
    void Setup(const JobTask &task, std::function<void()> exitCombat,
               std::function<void()> returnToPreviousView = {});
    /// Hides the banner if it shows the fight against this monster.
    void Hide(const JobTask &task);

    void OnExitCombatButtonPressed();
    void OnReturnToCombatButtonPressed();

private:
    void UpdateForOwnFight();

    std::optional<JobTask> task; ///< a copy, because the data of a clan boss exists only during its fight
    std::function<void()> exitCombatCallback;
    std::function<void()> returnToPreviousViewCallback;
    Subscription stateSubscription;
};

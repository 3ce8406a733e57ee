#pragma once

#include "screens/combat/CombatFoodEntry.h"
#include "screens/player/UpgradeLock.h"
#include "ui/Rows.h"
#include "ui/widgets/Slider.h"
#include "ui/widgets/Toggle.h"

/// What the player eats in a fight, and when: by hand, or by himself below a share of his health.
class CombatFoodUI : public Screen
{
    SCREEN(CombatFoodUI)
    ROWS(CombatFoodEntry, foods) ///< the first of those that he carries
    WIDGET(noFood)
    CONTROL(Toggle, autoEat)
    CHILD(UpgradeLock, autoEatLock, UpgradeType::upgrade_automatic_eating)
    CONTROL(Toggle, pickyEater)
    CONTROL(Slider, eatThreshold) ///< its text says what it means

public:
    explicit CombatFoodUI(Screen *parent);

private:
    void Initialize();
    std::vector<const Item *> GetInventoryConsumablesInOrder() const;
    void SetUpSettings();
    void Set(PlayerToggleableSetting way, bool on);
    bool MayTurnPickyEater(bool on) const;
    void ShowThreshold();
    void DoItemAnimation(const Item &food);
};

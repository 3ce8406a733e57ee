#pragma once

#include "screens/combat/CombatFoodEntry.h"
#include "screens/player/UpgradeLock.h"
#include "ui/Rows.h"
#include "ui/widgets/Slider.h"
#include "ui/widgets/Toggle.h"

/// The panel with the player's food in a fight, and the settings for eating automatically below a percentage
/// of the player's health.
class CombatFoodUI : public ViewModel
{
    VIEW_MODEL(CombatFoodUI)
    ROWS(CombatFoodEntry, foods) ///< the first types of food in the inventory
    WIDGET(noFood)
    CONTROL(Toggle, autoEat)
    CHILD(UpgradeLock, autoEatLock, UpgradeType::upgrade_automatic_eating)
    CONTROL(Toggle, pickyEater)
    CONTROL(Slider, eatThreshold) ///< its text shows the percentage

public:
    explicit CombatFoodUI(ViewModel *parent);

private:
    void Initialize();
    std::vector<const Item *> GetInventoryConsumablesInOrder() const;
    void SetUpSettings();
    void Set(PlayerToggleableSetting setting, bool on);
    bool MayTurnPickyEater(bool on) const;
    void ShowThreshold();
    void DoItemAnimation(const Item &food);
};

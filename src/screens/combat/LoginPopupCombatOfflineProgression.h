#pragma once

#include "data/combat/LootBag.h"
#include "screens/inventory/ItemTile.h"
#include "screens/pets/PetOfflineProgressPanel.h"
#include "screens/skilling/LoginPopupLevelsGainedEntry.h"
#include "screens/skilling/MissedRewardsPanel.h"
#include "screens/skilling/SkillingOfflineProgressPanel.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

struct LoginDataMessage;

/// Greets the player and tells how his fight went on without him. It only reports: his items are up to date.
class LoginPopupCombatOfflineProgression : public BaseHardPopup
{
    SCREEN(LoginPopupCombatOfflineProgression)
    WIDGET(welcome)
    WIDGET(duration)
    CHILD(MissedRewardsPanel, won) ///< in place of the duration
    WIDGET(timeOfDeath)
    WIDGET(kills)
    WIDGET(experience)
    WIDGET(food)
    ROWS(ItemTile, loot)
    WIDGET(whyLeft)
    ROWS(ItemTile, leftLoot) ///< which found no room
    ROWS(LoginPopupLevelsGainedEntry, levels)
    WIDGET(noLevelsGained)
    CHILD(SkillingOfflineProgressPanel, work) ///< before the fight: a quest may have led him back to it
    CHILD(PetOfflineProgressPanel, pet)

public:
    LoginPopupCombatOfflineProgression();

    /// The data must have a record of the fight. Of its loot, `left` found no room.
    void Setup(const LoginDataMessage &data, const LootBag &left = {});

private:
    void ShowVictory();
    void HandleExperienceAndGainedLevels(const OrderedMap<std::uint8_t, int> &gained);
};

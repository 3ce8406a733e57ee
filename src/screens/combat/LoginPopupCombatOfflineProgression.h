#pragma once

#include "data/combat/LootBag.h"
#include "screens/inventory/ItemTile.h"
#include "screens/pets/PetOfflineProgressPanel.h"
#include "screens/skilling/LoginPopupLevelsGainedEntry.h"
#include "screens/skilling/SkillingOfflineProgressPanel.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

struct LoginDataMessage;

/// A popup after signing in, with the results of a fight that continued while the player was offline. The
/// items are already in the player's inventory.
class LoginPopupCombatOfflineProgression : public BaseHardPopup
{
    VIEW_MODEL(LoginPopupCombatOfflineProgression)
    WIDGET(welcome)
    WIDGET(duration)
    WIDGET(timeOfDeath)
    WIDGET(kills)
    WIDGET(experience)
    WIDGET(food)
    ROWS(ItemTile, loot)
    WIDGET(unclaimedLootReason)
    ROWS(ItemTile, unclaimedLoot)
    ROWS(LoginPopupLevelsGainedEntry, levels)
    WIDGET(noLevelsGained)
    /// The offline progress in skilling, if the player has also worked on a skilling task.
    CHILD(SkillingOfflineProgressPanel, skillingProgress)
    CHILD(PetOfflineProgressPanel, pet)

public:
    LoginPopupCombatOfflineProgression();

    /// `data.CombatOfflineProgress` must be set. `remainingLoot` is the part of the loot that did not fit
    /// into the inventory.
    void Setup(const LoginDataMessage &data, const LootBag &remainingLoot = {});

private:
    void HandleExperienceAndGainedLevels(const OrderedMap<std::uint8_t, int> &gained);
};

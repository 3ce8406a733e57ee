#include "screens/player/PotionButton.h"

#include "screens/player/PotionInfoPopup.h"
#include "state/player/PlayerData.h"
#include "state/player/UpgradeManager.h"
#include "ui/popups/OpenPopup.h"

PotionButton::PotionButton(ViewModel *parent)
    : HeaderButton(parent, "round-potion", "active_potions", [] { Popups::Open<PotionInfoPopup>(); })
{
    KeepFresh([this] { button.SetVisible(PlayerData::Instance().Potions.HasAnyActiveEffects()); },
              PlayerPotions::OnPotionEffectsModified, UpgradeManager::OnUpgradePurchased,
              UpgradeManager::OnUpgradesCleared);
    WhileActive(PlayerPotions::OnPotionEffectApplied, [this] { Pulse(); });
}

#include "screens/combat/CombatFoodEntry.h"

#include "base/NumericExtensions.h"
#include "messages/CombatMessages.h"
#include "screens/items/InventoryItemHoverPopup.h"
#include "session/NetworkClient.h"
#include "state/combat/CombatTeamManager.h"
#include "state/combat/FightManager.h"
#include "state/player/PlayerData.h"
#include "state/player/UpgradeManager.h"
#include "ui/look/ItemAppearance.h"
#include "ui/popups/OpenPopup.h"

CombatFoodEntry::CombatFoodEntry(ViewModel *parent) : ViewModel(parent)
{
    queuedText.SetAlpha(0);
    WhileActive(slot.OnClick, [this] { ManuallyConsumeItem(); });
}

void CombatFoodEntry::showDetails(bool hovered)
{
    if (!hovered || !item)
        return info.Close();
    auto &popup = Popups::Prepare<InventoryItemHoverPopup>();
    popup.Setup(item, slot.Bounds(), true);
    info.Attach(popup);
}

void CombatFoodEntry::Setup(const ::Item *item)
{
    this->item = item;
    ItemAppearance::ShowInSlot(slot, item);
    slot.SetText(item ? NumericExtensions::ToKMB(PlayerFacts::Local().GetItemAmount(item->ItemId)) : "");
    const bool isDead = CombatTeamManager::Instance().PlayerIsDead(PlayerData::Instance().Username);
    slot.SetInteractable(FightManager::Instance().IsRunning() && !isDead && CanManuallyInteractWithFood());
    slot.SetAlpha(isDead ? 0.5 : 1);
}

/// Returns true if the player may eat manually. Players who have bought auto-eat or picky eater must turn
/// both off first.
bool CombatFoodEntry::CanManuallyInteractWithFood()
{
    const auto &upgrades = UpgradeManager::Instance();
    if (!upgrades.IsUnlocked(UpgradeType::upgrade_automatic_eating) &&
        !upgrades.IsUnlocked(UpgradeType::upgrade_picky_eater))
        return true;
    const auto &settings = PlayerData::Instance().ToggleableSettings;
    return !settings.GetSettingValue(PlayerToggleableSetting::AutoEat) &&
           !settings.GetSettingValue(PlayerToggleableSetting::PickyEater);
}

void CombatFoodEntry::ManuallyConsumeItem()
{
    info.Close();
    NetworkClient::SendData(ManualCombatEatMessage{.ItemId = item->ItemId});
    queuedText.SetOffset({});
    queuedText.SetAlpha(1);
    queuedText.SetOffset({0, -30}, 2);
    queuedText.SetAlpha(0, 1.9);
}

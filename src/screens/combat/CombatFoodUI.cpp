#include "screens/combat/CombatFoodUI.h"

#include "engine/LocalizationManager.h"
#include "screens/items/ItemImagePopup.h"
#include "state/clanevents/ClanBossFightManager.h"
#include "state/combat/AutoEatSettings.h"
#include "state/combat/CombatStateManager.h"
#include "state/combat/FightManager.h"
#include "state/player/PlayerData.h"
#include "state/player/UpgradeManager.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

using enum PlayerToggleableSetting;

namespace
{
constexpr size_t MaxFoodShownInQueue = 8;
}

CombatFoodUI::CombatFoodUI(ViewModel *parent) : ViewModel(parent)
{
    eatThreshold.SetRange(0, 100, true);
    eatThreshold.SetVisible(false);
    pickyEater.MayChange = [this](bool on) { return MayTurnPickyEater(on); };
    WhileActive(autoEat.OnTurnedOn, [this] { Set(AutoEat, true); });
    WhileActive(autoEat.OnTurnedOff, [this] { Set(AutoEat, false); });
    WhileActive(pickyEater.OnTurnedOn, [this] { Set(PickyEater, true); });
    WhileActive(pickyEater.OnTurnedOff, [this] { Set(PickyEater, false); });
    WhileActive(eatThreshold.OnMove, [this](double value) {
        AutoEatSettings::SetThreshold(int(value));
        ShowThreshold();
    });
    WhileActive(FightManager::OnPlayerAte, [this](const auto &eater, const Item &food) {
        if (eater == FightManager::Instance().Self())
            DoItemAnimation(food);
    });
    KeepFresh([this] { Initialize(); }, PlayerInventory::OnInventoryUpdated,
              PlayerInventory::OnInventoryAutoSorted, UpgradeManager::OnUpgradePurchased,
              UpgradeManager::OnUpgradesCleared, CombatStateManager::OnStateChanged,
              ClanBossFightManager::OnStart, ClanBossFightManager::OnEnd, FightManager::OnFighterChanged);
}

void CombatFoodUI::Initialize()
{
    const auto shownFood = GetInventoryConsumablesInOrder();
    foods.Fill(shownFood);
    noFood.SetVisible(shownFood.empty());
    SetUpSettings();
}

std::vector<const Item *> CombatFoodUI::GetInventoryConsumablesInOrder() const
{
    std::vector<const Item *> found;
    for (const auto *item : PlayerData::Instance().Inventory.GetInventoryItems())
        if (item->HealthAppliedOnConsume > 0 && found.size() < MaxFoodShownInQueue)
            found.push_back(item);
    return found;
}

void CombatFoodUI::SetUpSettings()
{
    const auto &settings = PlayerData::Instance().ToggleableSettings;
    autoEat.SetOn(settings.GetSettingValue(AutoEat));
    pickyEater.SetOn(settings.GetSettingValue(PickyEater));
    // The slider stays visible once it was shown.
    eatThreshold.SetVisible(autoEat.IsOn() || pickyEater.IsOn() || eatThreshold.IsVisible());
    // During a fight, shows the threshold that the server uses. A new threshold applies only from the next
    // fight on.
    const bool isFighting =
        FightManager::Instance().IsRunning() || ClanBossFightManager::Instance().IsActive();
    eatThreshold.SetInteractable(!isFighting);
    eatThreshold.SetValue(isFighting ? settings.AutoEatPercentage : AutoEatSettings::Threshold());
    ShowThreshold();
}

void CombatFoodUI::Set(PlayerToggleableSetting setting, bool on)
{
    AutoEatSettings::Set(setting, on);
    if (on && (FightManager::Instance().Group() || ClanBossFightManager::Instance().IsActive()))
        AutoEatSettings::SendFoodSettings();
    Initialize(); // Turning on one setting turns the other off, and disables the food.
}

bool CombatFoodUI::MayTurnPickyEater(bool on) const
{
    const bool isAllowed = !on || UpgradeManager::Instance().IsUnlocked(UpgradeType::upgrade_picky_eater);
    if (!isAllowed)
        Popups::ShowError("upgrade_required", {Markup::Localized("upgrade_picky_eater")});
    return isAllowed;
}

void CombatFoodUI::ShowThreshold()
{
    eatThreshold.SetText(
        LocalizationManager::GetLocalizedValue("eat_threshold", std::to_string(int(eatThreshold.Value()))));
}

/// Animates the eaten food, which rises from its slot. Shows nothing if the last piece was eaten, because the
/// slot no longer exists.
void CombatFoodUI::DoItemAnimation(const Item &food)
{
    for (const auto &entry : foods) {
        if (entry.Item()->ItemId != food.ItemId)
            continue;
        auto &picture = Popups::Prepare<ItemImagePopup>();
        picture.Initialize(food, "");
        return picture.DoItemAnimationAsync(2, entry.slot.Bounds());
    }
}

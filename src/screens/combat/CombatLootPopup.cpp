#include "screens/combat/CombatLootPopup.h"

#include "base/ClockDigits.h"
#include "engine/LocalizationManager.h"
#include "screens/combat/group/GroupCombatLootPopup.h"
#include "session/NetworkEvents.h"
#include "state/combat/FightManager.h"
#include "state/player/PlayerData.h"
#include "state/player/UpgradeManager.h"
#include "ui/FillKeepingRows.h"
#include "ui/navigation/TutorialState.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

using LocalizationManager::GetLocalizedValue;

namespace
{
CombatLootAndHistoryManager &Loot()
{
    return FightManager::Instance().Loot;
}

void SetAutoLoot(bool on)
{
    PlayerData::Instance().ToggleableSettings.SetSetting(PlayerToggleableSetting::AutoLoot, on);
}
} // namespace

CombatLootEntry::CombatLootEntry(ViewModel *parent) : ItemTile(parent)
{
    SetExternalActivation(true, true);
    WhileActive(OnClick, [this] {
        if (TutorialState::IsCompleted())
            Loot().CollectLoot(*Item());
    });
}

void CombatLootEntry::OnShown()
{
    if (!TutorialState::IsCompleted())
        highlight.Activate();
}

void CombatLootEntry::OnHidden()
{
    highlight.Clear();
    ItemTile::OnHidden();
}

CombatLootPopup::CombatLootPopup()
{
    autoLoot.MayChange = [this](bool on) { return MayTurnAutoLoot(on); };
    WhileActive(autoLoot.OnTurnedOn, [] { SetAutoLoot(true); });
    WhileActive(autoLoot.OnTurnedOff, [] { SetAutoLoot(false); });
    WhileActive(collectAll.OnClick, [this] { OnCollectAllButtonPressed(); });
    WhileActive(viewGroupInfo.OnClick, [] {
        if (const auto group = FightManager::Instance().Group())
            Popups::Prepare<GroupCombatLootPopup>(true).Setup(group);
    });
    WhileActive(FightManager::OnEndCombat, [this] { Hide(); });
    WhileActive(NetworkEvents::OnDisconnectedFromServer, [this] { Hide(); });
    KeepFresh([this] { SetupLoot(); }, CombatLootAndHistoryManager::OnLootCollectionChanged);
    KeepFresh([this] { SetupHistoricalData(); }, CombatLootAndHistoryManager::OnHistoryChanged);
    Every(1, [this] { ShowDuration(); });
}

void CombatLootPopup::OnShown()
{
    // During the tutorial the popup cannot be closed, because the player has to collect this loot next.
    CanCloseWithEsc = TutorialState::IsCompleted();
    close.SetInteractable(CanCloseWithEsc);
}

void CombatLootPopup::SetupLoot()
{
    const auto &stacks = Loot().LootedItems().Stacks();
    FillKeepingRows(lootedItems, stacks);
    header.SetText(GetLocalizedValue(stacks.empty() ? "loot_would_appear_here" : "collect_loot"));
    collectAll.SetInteractable(!stacks.empty());
    autoLoot.SetOn(
        PlayerData::Instance().ToggleableSettings.GetSettingValue(PlayerToggleableSetting::AutoLoot));
}

void CombatLootPopup::SetupHistoricalData()
{
    kills.SetText(GetLocalizedValue("kills", std::to_string(Loot().TotalKills())));
    damageTaken.SetText(GetLocalizedValue("damage_taken", std::to_string(Loot().TotalDamageTaken())));
    const bool inGroup = FightManager::Instance().Group() != nullptr;
    viewGroupInfo.SetVisible(inGroup);
    totalLoot.Fill(inGroup ? std::vector<ItemChange>() : Loot().AllFoundItems().Stacks(),
                   [](ItemInfo &line, const ItemChange &stack) {
                       line.Setup(ItemDatabase::GetItem(stack.ItemId), std::to_string(stack.Amount));
                   });
}

void CombatLootPopup::ShowDuration()
{
    fightDuration.SetText(GetLocalizedValue("fight_duration", ClockDigits(int(Loot().FightDurationTimer()))));
}

void CombatLootPopup::OnCollectAllButtonPressed()
{
    Loot().LootAllItems();
    if (!TutorialState::IsCompleted())
        Hide();
    else if (!Loot().LootedItems().IsEmpty())
        Popups::ShowError("inventory_is_full2");
}

bool CombatLootPopup::MayTurnAutoLoot(bool on) const
{
    if (!TutorialState::IsCompleted())
        return false;
    const bool isUnlocked =
        !on || UpgradeManager::Instance().IsUnlocked(UpgradeType::upgrade_automatic_looting);
    if (!isUnlocked)
        Popups::ShowError("upgrade_unlock_required", {Markup::Localized("upgrade_automatic_looting")});
    return isUnlocked;
}

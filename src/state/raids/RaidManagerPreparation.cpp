#include "base/EnumKey.h"
#include "base/Log.h"
#include "data/inventory/WornItems.h"
#include "data/items/ItemDatabase.h"
#include "data/raids/RaidActivities.h"
#include "data/raids/RaidFighting.h"
#include "engine/Clock.h"
#include "engine/LocalizationManager.h"
#include "session/NetworkClient.h"
#include "state/player/PlayerData.h"
#include "state/raids/RaidManager.h"
#include "ui/popups/Popups.h"

using LocalizationManager::GetLocalizedValue;

void RaidManager::SubscribeToPreparation()
{
    Subscribe(NetworkEvents::OnRaidPlayerStartedPrepActivity,
              [this](const auto &message) { OnStartedActivity(message); });
    Subscribe(NetworkEvents::OnRaidPlayerEndedPrepActivity, [this](const auto &name) { EndActivity(name); });
    Subscribe(NetworkEvents::OnRaidPlayerResourcesForTaskRanOut,
              [this](const auto &message) { OnResourcesRanOut(message.Username); });
    Subscribe(NetworkEvents::OnRaidPlayerFailedToStartTask, [this] { OnFailedToStart(); });
    Subscribe(NetworkEvents::OnRaidPlayerCompletedTask, [this](TaskType activity, auto taskId, auto amount) {
        if (!raid)
            return;
        OnCompletedTask(activity, taskId, amount);
        if (const auto self = raid->Self(); self && self->Activity && self->Activity->TaskType == activity)
            self->Activity->CycleStartTime = Clock::Now();
    });
    Subscribe(NetworkEvents::OnRaidPlayerCompletedTaskWithCosts,
              [this](TaskType activity, auto taskId, auto amountToAdd, auto amountToRemove) {
                  if (raid)
                      OnCompletedTaskWithCosts(activity, taskId, amountToAdd, amountToRemove);
              });
    Subscribe(NetworkEvents::OnRaidAddLootToVault, [this](int itemId, int amount, auto index) {
        if (raid)
            AddProduct(itemId, amount, index);
    });
    Subscribe(NetworkEvents::OnRaidAddAndRemoveItemFromVault,
              [this](int itemId, int amount, const auto &costs, auto index) {
                  if (!raid)
                      return;
                  AddProduct(itemId, amount, index);
                  raid->Vault.RemoveCosts(costs);
                  OnVaultUpdated();
              });
    Subscribe(NetworkEvents::OnRaidPlayerEquippedItem, [this](const auto &message) { OnEquipped(message); });
    Subscribe(NetworkEvents::OnRaidPlayerUnEquippedItem,
              [this](const auto &message) { OnUnequipped(message); });
    Subscribe(NetworkEvents::OnRaidPlayerRefinedWeapon,
              [this](const auto &name, int refined, int gemstone) { OnRefined(name, refined, gemstone); });
}

void RaidManager::ToggleActivity(TaskType activity)
{
    const auto self = raid ? raid->Self() : nullptr;
    if (!self)
        return;
    if (self->Activity && self->Activity->TaskType == activity)
        TaskChoice.Stop();
    else
        TaskChoice.Start({activity});
}

/// Requests to equip an item or to refine the weapon. The equipment changes when the server responds.
void RaidManager::UseVaultItem(const Item &item)
{
    const auto self = raid ? raid->Self() : nullptr;
    if (!self)
        return;
    if (item.EquipmentSlot == EquipmentSlot::Ammunition)
        return Popups::ShowLocalized("raid_arrow_equip_usage_info");
    if (item.EquipmentSlot != EquipmentSlot::None) {
        if (!HasLevelFor(item)) {
            const auto &[skill, level] = *item.LevelRequirement;
            return Popups::ShowError("level_requirement_not_met_for_equip",
                                     {Markup::Localized(EnumKey(skill)), level});
        }
        NetworkClient::SendData(InteractWithRaidVaultItemMessage{.ItemId = item.ItemId});
    }
    if (!RaidRefinement::IsGemstone(item))
        return;
    const RaidRefinement refinement(item, self->GetItemInSlot(EquipmentSlot::RightHand));
    if (!refinement.ErrorKey.empty())
        return Popups::ShowError(refinement.ErrorKey);
    if (refinement.Result)
        Popups::Ask("raid_craft_weapon_confirmation", {GetLocalizedValue(refinement.Result->Name)},
                    [itemId = item.ItemId] {
                        NetworkClient::SendData(InteractWithRaidVaultItemMessage{.ItemId = itemId});
                    },
                    {.actionKey = "refine"});
}

void RaidManager::OnStartedActivity(const RaidPlayerStartedPrepActivityMessage &message)
{
    if (!raid)
        return;
    if (!RaidActivity::Find(raid->RaidType(), message.TaskType))
        return Log::Error("Could not find activity for task type: " + EnumName(message.TaskType));
    const auto player = raid->Find(message.Username);
    if (!player)
        return;
    player->Activity = {message.TaskType, message.TaskTimeMs / 1000.0, Clock::Now()};
    if (player->IsLocalPlayer())
        TaskChoice.OnStarted();
    OnPlayersChanged();
}

void RaidManager::EndActivity(const std::string &username)
{
    const auto player = raid ? raid->Find(username) : nullptr;
    if (!player)
        return;
    player->Activity.reset();
    if (player->IsLocalPlayer())
        TaskChoice.OnEnded();
    OnPlayersChanged();
}

void RaidManager::OnResourcesRanOut(const std::string &username)
{
    EndActivity(username);
    if (raid && !raid->IsCitadel() && PlayerData::IsOwnName(username))
        Popups::ShowLocalizedToast("raid", "raids_ran_out_of_ingredients", {},
                                   {.type = TogglableSoftMessagePopupType::raid_ingredients_empty});
}

void RaidManager::OnFailedToStart()
{
    if (!raid)
        return;
    TaskChoice.OnRejected();
    Popups::ShowError(raid->IsCitadel() ? "couldnt_start_raid_prep_task_2" : "couldnt_start_raid_prep_task");
}

/// Handles a task that the local player has completed. For tasks of other members, the server sends another
/// message.
void RaidManager::OnCompletedTask(TaskType activity, std::uint8_t taskId, int amount)
{
    const bool isPlundering = activity == TaskType::Plundering;
    const auto *task = RaidActivity::FindTask(activity, taskId);
    if (!task && !isPlundering)
        return Log::Error("The raid has no task " + std::to_string(taskId) + " of " + EnumName(activity));
    if (!isPlundering)
        AddProduct(task->ItemReward, amount, raid->GetIndexOfLocalPlayer());
    const RaidExperience gain(activity, task);
    PlayerData::Instance().Skills.AddExperience(gain.Skill, gain.Experience, true);
}

void RaidManager::OnCompletedTaskWithCosts(TaskType activity, std::uint8_t taskId, int amountToAdd,
                                           int amountToRemove)
{
    OnCompletedTask(activity, taskId, amountToAdd);
    if (const auto *task = RaidActivity::FindTask(activity, taskId))
        raid->Vault.RemoveCosts(task->Costs, amountToRemove);
    OnVaultUpdated();
}

void RaidManager::AddProduct(int itemId, int amount, size_t memberIndex)
{
    const auto points = raid->Vault.AddProduct(itemId, amount, raid->Fortress, raid->Players.size());
    if (!points)
        return OnVaultUpdated();
    if (const auto contributor = raid->FindByIndex(memberIndex))
        contributor->PointContribution += *points;
    OnFortressChanged();
}

void RaidManager::RemoveFromVault(int itemId, std::int64_t amount)
{
    raid->Vault.RemoveItem(itemId, amount);
    OnVaultUpdated();
}

void RaidManager::OnEquipped(const RaidPlayerEquippedItemMessage &message)
{
    const auto *item = ItemDatabase::FindItem(message.ItemId);
    if (!raid || !item)
        return;
    const auto player = raid->Find(message.Username);
    const auto *replaced = player ? player->GetItemInSlot(item->EquipmentSlot) : nullptr;
    raid->Vault.SwapEquipment(*item, replaced);
    if (replaced)
        player->UnequipItem(*replaced);
    if (player)
        player->EquipItem(*item);
    OnVaultUpdated();
}

void RaidManager::OnUnequipped(const RaidPlayerUnequippedItemMessage &message)
{
    const auto *item = ItemDatabase::FindItem(message.ItemId);
    if (!raid || !item)
        return;
    raid->Vault.AddItem(message.ItemId, 1);
    if (const auto player = raid->Find(message.Username.value_or("")))
        player->UnequipItem(*item);
    OnVaultUpdated();
}

void RaidManager::OnRefined(const std::string &username, int refinedItemId, int gemstoneItemId)
{
    if (!raid)
        return;
    RemoveFromVault(gemstoneItemId, 1);
    const auto player = raid->Find(username);
    const auto *refined = ItemDatabase::FindItem(refinedItemId);
    if (!player || !refined)
        return;
    player->EquipItem(*refined);
    Popups::ShowLocalizedToast("raid", "raid_player_refined_item",
                               {username, GetLocalizedValue(refined->Name)});
}

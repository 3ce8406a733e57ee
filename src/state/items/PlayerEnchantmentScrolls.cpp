#include "base/Log.h"
#include "base/NumberFormat.h"
#include "data/items/Enchanting.h"
#include "data/skilling/JobTask.h"
#include "engine/AnalyticsManager.h"
#include "messages/ItemMessages.h"
#include "messages/TaskMessages.h"
#include "session/NetworkClient.h"
#include "session/Requests.h"
#include "state/account/Achievements.h"
#include "state/inventory/PlayerEquipment.h"
#include "state/inventory/PlayerInventory.h"
#include "state/items/PlayerEnchantments.h"
#include "state/skilling/PlayerSkills.h"
#include "ui/popups/Popups.h"

using ItemDatabase::GetItem;

void PlayerEnchantments::SendEnchantmentRequestToServer(const JobTask &task, const Item &scrollItem,
                                                        const Item *itemToEnchant, bool targetIsEquipped)
{
    if (!Enchanting::HasLevelsFor(task))
        return Popups::ShowError("missing_level_requirements");
    if (!itemToEnchant)
        return SendReadScrollRequestToServer(task, scrollItem);
    const bool changesItem = &Enchanting::GetResult(*itemToEnchant) != itemToEnchant;
    if (changesItem && !targetIsEquipped && inventory.IsFull())
        return Popups::ShowError("inventory_is_full2");
    Send({&task, &scrollItem, itemToEnchant}, targetIsEquipped);
}

void PlayerEnchantments::SendReadScrollRequestToServer(const JobTask &task, const Item &scrollItem)
{
    Send({&task, &scrollItem, nullptr}, false);
}

void PlayerEnchantments::Send(const Request &request, bool targetIsEquipped)
{
    NetworkClient::SendAndWait(EnchantItemMessage{.ScrollItemId = request.Scroll->ItemId,
                                                  .TargetItemId = request.Target ? request.Target->ItemId : 0,
                                                  .TargetItemInInventory = targetIsEquipped});
}

/// Applies the data of the request, because the server's response may leave out the items.
void PlayerEnchantments::ApplyEnchantmentScrollToItem(const EnchantItemMessage &response)
{
    const auto request = Requests::GetAnsweredRequest<EnchantItemMessage>();
    if (!request)
        return Log::Error("The server has enchanted an item without a request");
    const auto &scroll = GetItem(request->ScrollItemId);
    const auto *task = Enchanting::GetTask(scroll);
    if (request->TargetItemId > 0)
        Enchant({task, &scroll, &GetItem(request->TargetItemId)}, response.TargetItemInInventory);
    else
        ReadScroll({task, &scroll, nullptr});
}

void PlayerEnchantments::ReadScroll(const Request &request)
{
    const float experience = request.Task->ApplyModifiersToExperience(true);
    inventory.RemoveItem(*request.Scroll, 1);
    skills.AddExperience(Skill::Enchanting, experience, true);
    Popups::ShowSuccess("enchantment_scroll_read", {*request.Scroll, NumberFormat::Plain(experience)});
}

void PlayerEnchantments::Enchant(const Request &request, bool targetIsEquipped)
{
    const auto &[task, scroll, target] = request;
    const auto &result = Enchanting::GetResult(*target);
    const bool changesItem = &result != target;

    Achievements::Unlock(AchievementType::EnchantItem);
    inventory.RemoveItem(*scroll, 1);
    skills.AddExperience(Skill::Enchanting, task->ApplyModifiersToExperience(true), true);
    if (changesItem) // An item of this type that was sold earlier may have left its enchantments.
        ClearEnchantments(result.ItemId);
    AddEnchantment(result.ItemId, scroll->EnchantingSkillType);
    if (changesItem && targetIsEquipped) {
        equipment.ReplaceEquippedItem(*target, result);
    } else if (changesItem) {
        inventory.RemoveItem(*target, 1);
        inventory.AddItem(result, 1, true);
    }

    const auto &shown = result.GetNonEnchantedItem();
    const auto event =
        changesItem ? AnalyticsEvent::item_enchanted_initial : AnalyticsEvent::item_enchanted_continued;
    AnalyticsManager::CreateAnalyticsEvent(event, shown.GetLocalizedName(true));
    OnItemEnchanted(*scroll, shown);
}

void PlayerEnchantments::ReadScrolls(const ReadMultipleEnchantmentScrollsMessage &response)
{
    const auto &scroll = GetItem(response.ScrollItemId);
    const auto *task = Enchanting::GetReadingTask(scroll);
    if (!task || response.Amount <= 0)
        return Log::Error("Cannot read " + std::to_string(response.Amount) + " of " + scroll.Name);
    skills.AddExperience(Skill::Enchanting, task->ApplyModifiersToExperience(true) * float(response.Amount),
                         true);
    inventory.RemoveItem(scroll, response.Amount);
}

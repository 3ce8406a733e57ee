#include "server/items/EnchantingRequests.h"

#include "data/inventory/InventoryLimits.h"
#include "data/items/Enchanting.h"
#include "data/skilling/JobTask.h"
#include "messages/ItemMessages.h"
#include "messages/TaskMessages.h"

namespace
{
void ReadScrolls(Player &player, const Item &scroll, const JobTask &task, int amount)
{
    player.AddExperience(Skill::Enchanting, task.ApplyModifiersToExperience(true, player) * float(amount));
    player.RemoveItem(scroll.ItemId, amount);
}

RequestError Enchant(Player &player, const Item &scroll, const JobTask &task, int targetId,
                     bool isTargetEquipped)
{
    const bool isOwned =
        isTargetEquipped ? player.Equipment.Contains(targetId) : player.Inventory.Contains(targetId);
    if (!isOwned)
        return ErrorType::GenericFailure;
    const auto &target = ItemDatabase::GetItem(targetId);
    if (!Enchanting::CanEnchant(target, scroll, player))
        return ErrorType::GenericFailure;
    const auto &result = Enchanting::GetResult(target, player);
    const bool replacesInInventory = &result != &target && !isTargetEquipped;
    if (replacesInInventory && player.Inventory.IsFull(InventoryLimits::UnlockedSlots(player)))
        return ErrorType::InventoryTooFull;

    ReadScrolls(player, scroll, task, 1);
    if (&result != &target) // an item that the player had before may have left its enchantments
        player.Enchantments.ClearEnchantments(result.ItemId);
    player.Enchantments.AddEnchantment(result.ItemId, scroll.EnchantingSkillType);
    if (replacesInInventory) {
        player.RemoveItem(targetId, 1);
        player.AddItem(result.ItemId, 1);
    } else if (isTargetEquipped) {
        player.Equipment.PutOn(result);
    }
    return {};
}

RequestError Apply(Player &player, const EnchantItemMessage &request)
{
    // The running task may have used up the scroll while the request was in flight.
    if (!player.Inventory.Contains(request.ScrollItemId))
        return ErrorType::GenericFailure;
    const auto &scroll = ItemDatabase::GetItem(request.ScrollItemId);
    const auto *task = Enchanting::GetTask(scroll);
    if (!task || !Enchanting::HasLevelsFor(*task, player))
        return ErrorType::GenericFailure;
    // `TargetItemInInventory` means the opposite of its name: it is true if the target is equipped.
    if (request.TargetItemId != 0)
        return Enchant(player, scroll, *task, request.TargetItemId, request.TargetItemInInventory);
    ReadScrolls(player, scroll, *task, 1);
    return {};
}

RequestError Apply(Player &player, const ReadMultipleEnchantmentScrollsMessage &request)
{
    if (!player.Inventory.HasAmount(request.ScrollItemId, request.Amount) ||
        player.GetOwnedTierCount(UpgradeType::upgrade_ancient_wisdom) == 0)
        return ErrorType::GenericFailure;
    const auto &scroll = ItemDatabase::GetItem(request.ScrollItemId);
    const auto *task = Enchanting::GetReadingTask(scroll);
    if (!task || !task->IsUnlocked(player))
        return ErrorType::GenericFailure;
    ReadScrolls(player, scroll, *task, request.Amount);
    return {};
}

/// Counts enchantment scrolls for quests. Each type of scroll has one quest for using it on an item, and one
/// for reading it to gain experience.
void CountForQuests(Quests &quests, Player &player, int scrollItemId, bool isRead, int amount)
{
    static const std::map<EnchantmentScrollType, std::pair<QuestType, QuestType>> questTypes = {
        {EnchantmentScrollType::Common, {QuestType::UseCommonScroll, QuestType::ReadCommonScroll}},
        {EnchantmentScrollType::Rare, {QuestType::UseRareScroll, QuestType::ReadRareScroll}},
        {EnchantmentScrollType::Exceptional,
         {QuestType::UseExceptionalScroll, QuestType::ReadExceptionalScroll}},
    };
    const auto found = questTypes.find(ItemDatabase::GetItem(scrollItemId).ScrollType);
    if (found != questTypes.end())
        quests.Count(player, QuestFilters::OfType(isRead ? found->second.second : found->second.first),
                     amount);
}
} // namespace

void AddEnchantmentHandlers(GameServer &gameServer, Quests &quests, ClanCups &cups)
{
    gameServer.HandleAndConfirm<EnchantItemMessage>(Apply, [&](auto &player, const auto &request) {
        CountForQuests(quests, player, request.ScrollItemId, request.TargetItemId == 0, 1);
        cups.CountScrolls(player, 1);
    });
    gameServer.HandleAndConfirm<ReadMultipleEnchantmentScrollsMessage>(
        Apply, [&](auto &player, const auto &request) {
            CountForQuests(quests, player, request.ScrollItemId, true, request.Amount);
            cups.CountScrolls(player, request.Amount);
        });
}

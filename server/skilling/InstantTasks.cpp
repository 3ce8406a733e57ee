#include "server/skilling/InstantTasks.h"

#include "data/clan/ClanCreditRules.h"
#include "data/skilling/Refinement.h"
#include "data/skilling/SymbolJewellery.h"
#include "data/skilling/TaskDatabase.h"
#include "messages/ItemMessages.h"
#include "messages/TaskMessages.h"

namespace
{
/// Returns the task, or `nullptr` if the player cannot do it.
const JobTask *FindTask(const Player &player, TaskType type, int taskId)
{
    const auto *task = TaskDatabase::FindTask(type, taskId);
    return task && !task->Disabled && task->IsUnlocked(player) ? task : nullptr;
}

void GiveTaskExperience(Player &player, const JobTask &task)
{
    player.AddExperience(task.Skill, task.ApplyModifiersToExperience(true, player));
}

RequestError Apply(Player &player, const UpgradeWeaponMessage &request)
{
    const auto *task = FindTask(player, TaskType::Crafting, request.TaskId);
    const auto *weapon = ItemDatabase::FindItem(request.SelectedWeaponItemId);
    const auto refinement = task && weapon ? Refinement::Of(*task, *weapon) : std::nullopt;
    if (!refinement || !refinement->CanBePaid(player))
        return ErrorType::GenericFailure;
    if (!player.TryApplyAll(refinement->Items))
        return ErrorType::InventoryTooFull;
    GiveTaskExperience(player, *task);
    player.EarnClanCredits(ClanCreditRules::CreditsForRefining(task->WeaponType).value_or(0));
    return {};
}

RequestError Apply(Player &player, const CreateSymbolJewelryMessage &request)
{
    const auto *task = FindTask(player, TaskType::Smithing, request.TaskId);
    const auto *piece = ItemDatabase::FindItem(request.ChosenJewelryItemId);
    const auto *symbol = task ? SymbolJewellery::GetSymbol(*task) : nullptr;
    if (!piece || !symbol || player.GetItemAmount(symbol->ItemId) <= 0 ||
        !SymbolJewellery::CanBeUsed(*task, *piece, player))
        return ErrorType::GenericFailure;
    const auto *result = SymbolJewellery::GetResult(*task, *piece, player);
    if (!result || SymbolJewellery::WouldBeOwnedTwice(*task, *piece, player))
        return ErrorType::GenericFailure;

    if (player.Equipment.Contains(piece->ItemId))
        player.Equipment.PutOn(*result);
    else if (!player.TryApplyAll({{piece->ItemId, -1}, {result->ItemId, 1}}))
        return ErrorType::InventoryTooFull;
    if (piece->IsEnchanted(player))
        player.Enchantments.CopyEnchantmentsFromOneItemToAnother(piece->ItemId, result->ItemId, true);
    player.RemoveItem(symbol->ItemId, 1); // last, because the client does not use its slot for the result
    GiveTaskExperience(player, *task);
    return {};
}
} // namespace

void AddInstantTaskHandlers(GameServer &gameServer)
{
    gameServer.HandleAndConfirm<UpgradeWeaponMessage>(Apply);
    gameServer.HandleAndConfirm<CreateSymbolJewelryMessage>(Apply);
}

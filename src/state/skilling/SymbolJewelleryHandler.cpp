#include "state/RegisterMessageHandlers.h"

#include "data/skilling/SymbolJewellery.h"
#include "messages/TaskMessages.h"
#include "session/MessageHandlers.h"
#include "state/player/PlayerData.h"
#include "state/skilling/TaskManager.h"
#include "ui/popups/Popups.h"

namespace
{
/// Makes a piece of jewellery with a symbol, as confirmed by the server. Throws, and changes nothing, if the
/// player lacks an item or the game data lacks the result.
void CreateJewellery(const CreateSymbolJewelryMessage &message)
{
    Popups::CloseAll();
    auto &player = PlayerData::Instance();
    const auto *task = TaskManager::Instance().FindTask(TaskType::Smithing, message.TaskId);
    const auto &piece = ItemDatabase::GetItem(message.ChosenJewelryItemId);
    const auto *symbol = task ? SymbolJewellery::GetSymbol(*task) : nullptr;
    const auto *result = symbol ? SymbolJewellery::GetResult(*task, piece) : nullptr;
    const bool isEquipped = player.Equipment.ItemIsEquipped(piece.ItemId, true);
    if (!result || !player.Inventory.ContainsItem(*symbol) ||
        !(isEquipped || player.Inventory.ContainsItem(piece)))
        throw std::invalid_argument("The server made symbol jewellery of what is not there");

    if (piece.IsEnchanted())
        player.Enchantments.CopyEnchantmentsFromOneItemToAnother(piece.ItemId, result->ItemId, true);
    if (isEquipped) {
        player.Equipment.ReplaceEquippedItem(piece, *result);
        Popups::ShowSuccess("symbol_jewelry_created_inventory", {*result});
    } else {
        player.Inventory.RemoveItem(piece, 1);
        player.Inventory.AddItem(*result, 1, true);
        Popups::ShowSuccess("symbol_jewelry_created_equipment", {*result});
    }
    player.Inventory.RemoveItem(*symbol, 1); // Last, so that the new item cannot get its slot.
    player.Skills.AddExperience(task->Skill, task->ApplyModifiersToExperience(true), true);
}
} // namespace

void RegisterSymbolJewelleryHandler()
{
    MessageHandlers::Add<CreateSymbolJewelryMessage>(CreateJewellery);
}

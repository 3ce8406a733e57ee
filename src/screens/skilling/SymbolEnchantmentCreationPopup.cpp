#include "screens/skilling/SymbolEnchantmentCreationPopup.h"

#include "data/skilling/SymbolJewellery.h"
#include "messages/TaskMessages.h"
#include "session/NetworkClient.h"
#include "session/Requests.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

SymbolEnchantmentCreationPopup::SymbolEnchantmentCreationPopup()
{
    WhileActive(craft.OnClick, [this] { OnCraftButtonPressed(); });
}

void SymbolEnchantmentCreationPopup::Open(const JobTask &task)
{
    if (!SymbolJewellery::GetJewellery(task) || !SymbolJewellery::GetSymbol(task) || !task.GetProduct())
        return Log::Error("The symbol jewellery " + task.Name + " is not complete");
    Popups::Prepare<SymbolEnchantmentCreationPopup>().Setup(task);
}

void SymbolEnchantmentCreationPopup::Setup(const JobTask &task)
{
    this->task = &task;
    titleText.SetText(Markup::Localized("craft_item", {Markup::Localized(task.Name)}));
    candidates.Fill(SymbolJewellery::GetUsableJewellery(task),
                    [this](EnchantableItemEntry &row, const Item *piece) {
                        row.Setup(piece, [this](const Item &item) { OnJewelryItemClicked(item); });
                    });
    usedSymbol.Setup(SymbolJewellery::GetSymbol(task), [](const Item &) {});
    OnChosenJewelryCleared();
    Show();
}

void SymbolEnchantmentCreationPopup::OnJewelryItemClicked(const Item &item)
{
    if (SymbolJewellery::WouldBeOwnedTwice(*task, item))
        return Popups::ShowError("jewelry_upgrade_enchantment_unapplicable_warning");
    usedJewelry.Setup(&item, [this](const Item &) { OnChosenJewelryCleared(); });
    resultJewelry.Setup(
        SymbolJewellery::GetResult(*task, item), [](const Item &) {}, item.IsEnchanted() ? &item : nullptr);
}

void SymbolEnchantmentCreationPopup::OnChosenJewelryCleared()
{
    usedJewelry.Nullify();
    resultJewelry.Nullify();
}

void SymbolEnchantmentCreationPopup::OnCraftButtonPressed() const
{
    const auto *chosen = usedJewelry.Item();
    if (!chosen)
        return Popups::ShowLocalized("you_need_to_select_jewelry");
    // Ignores clicks while a request is pending, so that the player does not craft the same item twice by
    // mistake.
    if (Requests::ShowLoadingIfUnanswered<CreateSymbolJewelryMessage>())
        return;
    Popups::Ask("are_you_sure",
                [taskId = task->TaskId, itemId = chosen->ItemId] {
                    NetworkClient::SendAndWait(
                        CreateSymbolJewelryMessage{.TaskId = taskId, .ChosenJewelryItemId = itemId});
                },
                {.actionKey = "craft"});
}

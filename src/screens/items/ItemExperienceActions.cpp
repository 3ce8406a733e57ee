#include "base/NumberFormat.h"
#include "data/items/Enchanting.h"
#include "data/items/ItemUse.h"
#include "messages/TaskMessages.h"
#include "screens/items/ItemActions.h"
#include "session/NetworkClient.h"
#include "session/Requests.h"
#include "state/player/UpgradeManager.h"
#include "ui/popups/Popups.h"

/// The item actions that turn items into experience.
namespace
{
void ConfirmAndSend(const ItemActions::Selection &selection, const JobTask *task, std::string name,
                    std::string_view question, void (*send)(int, int))
{
    if (!task)
        return;
    if (!task->IsUnlocked())
        return Popups::ShowError("missing_level_requirements");
    const float experience = task->ApplyModifiersToExperience(true) * float(selection.Amount);
    Popups::Ask(question, {NumberFormat::Plain(experience), selection.Amount, selection.Item},
                [send, &item = selection.Item, amount = selection.Amount] {
                    if (ItemActions::CheckStillOwned(item, amount))
                        send(item.ItemId, amount);
                },
                {.actionKey = name});
}
} // namespace

void ItemActions::BreakGemstones(const Selection &gemstones)
{
    if (!UpgradeManager::Instance().IsUnlocked(UpgradeType::upgrade_master_crafter))
        return Popups::ShowError("this_feature_requires_unlock",
                                 {Markup::Localized("upgrade_master_crafter")});
    ConfirmAndSend(gemstones, ItemUse::FindTaskOfGemstone(gemstones.Item), "break_gemstones",
                   "break_gemstones_warning", [](int itemId, int amount) {
                       NetworkClient::SendAndWait(
                           BreakGemstonesMessage{.GemstoneItemId = itemId, .Amount = amount});
                   });
}

void ItemActions::ReadEnchantments(const Selection &scrolls)
{
    if (!UpgradeManager::Instance().IsUnlocked(UpgradeType::upgrade_ancient_wisdom))
        return Popups::ShowError("ancient_wisdom_requirements_not_met");
    ConfirmAndSend(scrolls, Enchanting::GetReadingTask(scrolls.Item), "read_enchantments",
                   "read_enchantments_warning", [](int itemId, int amount) {
                       if (!Requests::ShowLoadingIfUnanswered<ReadMultipleEnchantmentScrollsMessage>())
                           NetworkClient::SendData(ReadMultipleEnchantmentScrollsMessage{
                               .ScrollItemId = itemId, .Amount = amount});
                   });
}

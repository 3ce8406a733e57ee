#include "state/combat/CombatRows.h"

#include "data/items/ItemDatabase.h"
#include "messages/CombatMessages.h"
#include "messages/ItemMessages.h"
#include "messages/TaskMessages.h"
#include "session/MessageRows.h"
#include "session/NetworkEvents.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

namespace
{
void UseKey(const UseBossKeyMessage &message)
{
    constexpr int summonsOfKronos = 691;
    if (message.SaveKey) {
        Popups::ShowLocalizedToast("clan", "yoink_upgrade_triggered", {}, {.customAnimationTime = 10});
    } else {
        PlayerData::Instance().Inventory.RemoveItem(ItemDatabase::GetItem(message.ItemId), 1);
        if (message.ItemId == summonsOfKronos)
            Popups::ShowLocalizedToast("combat", "kronos_scroll_used");
    }
    NetworkEvents::OnUsedBossKey(message);
}

PlayerExterminating &Exterminating()
{
    return PlayerData::Instance().Exterminating;
}

void ReceiveAssignment(const ReceiveExterminatingAssignmentMessage &message)
{
    if (!message.Assignment)
        return Log::Error("The server sent an exterminating assignment without a monster");
    Exterminating().SetCurrentAssignment(message.Assignment, message.StartCombat);
    NetworkEvents::OnExterminatingAssignmentReceived(message);
}
} // namespace

void RegisterCombatRows()
{
    MessageRows::Add<UseBossKeyMessage>(UseKey);
    MessageRows::Add<EndBossRunMessage>(
        [](const auto &) { Popups::ShowLocalizedToast("combat", "combat_run_will_end"); });
    MessageRows::Add<ReceiveExterminatingAssignmentMessage>(ReceiveAssignment);
    MessageRows::Add<CompleteExterminatingAssignmentMessage>(
        [](const auto &message) { Exterminating().CompleteAssignment(message); });
    MessageRows::Add<BuyExterminatingUnlockMessage>(
        [](const auto &message) { Exterminating().ProcessPurchase(message.UnlockType); });
}

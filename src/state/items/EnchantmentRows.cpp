#include "state/Rows.h"

#include "messages/ItemMessages.h"
#include "messages/TaskMessages.h"
#include "session/MessageRows.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

void RegisterEnchantmentRows()
{
    MessageRows::AddAnswer<EnchantItemMessage>(
        [](const auto &answer) { PlayerData::Instance().Enchantments.ApplyEnchantmentScrollToItem(answer); });
    MessageRows::Add(ReadMultipleEnchantmentScrollsMessage::Type, [](const Json &json) {
        Popups::CloseAll();
        PlayerData::Instance().Enchantments.ReadScrolls(
            FromJson<ReadMultipleEnchantmentScrollsMessage>(json));
    });
}

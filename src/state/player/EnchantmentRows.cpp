#include "state/player/EnchantmentRows.h"

#include "messages/ItemMessages.h"
#include "messages/TaskMessages.h"
#include "session/MessageRows.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

void RegisterEnchantmentRows()
{
    MessageRows::Add(EnchantItemMessage::Type, [](const Json &json) {
        Popups::HideLoading();
        PlayerData::Instance().Enchantments.ApplyEnchantmentScrollToItem(FromJson<EnchantItemMessage>(json));
    });
    MessageRows::Add(ReadMultipleEnchantmentScrollsMessage::Type, [](const Json &json) {
        Popups::CloseAll();
        PlayerData::Instance().Enchantments.ReadScrolls(
            FromJson<ReadMultipleEnchantmentScrollsMessage>(json));
    });
}

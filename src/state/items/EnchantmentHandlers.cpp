#include "state/RegisterMessageHandlers.h"

#include "messages/ItemMessages.h"
#include "messages/TaskMessages.h"
#include "session/MessageHandlers.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

void RegisterEnchantmentHandlers()
{
    MessageHandlers::AddResponseHandler<EnchantItemMessage>(
        [](const auto &answer) { PlayerData::Instance().Enchantments.ApplyEnchantmentScrollToItem(answer); });
    MessageHandlers::Add(ReadMultipleEnchantmentScrollsMessage::Type, [](const Json &json) {
        Popups::CloseAll();
        PlayerData::Instance().Enchantments.ReadScrolls(
            FromJson<ReadMultipleEnchantmentScrollsMessage>(json));
    });
}

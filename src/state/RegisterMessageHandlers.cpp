/*
 * Calls the registration function of each game feature in turn. A new feature needs its
 * declaration in the header and a call here: without the call the program still builds, but this
 * function leaves its handlers out.
 */
#include "state/RegisterMessageHandlers.h"

void RegisterMessageHandlers()
{
    RegisterAccountHandlers();
    RegisterTwoFactorHandlers();
    RegisterChatHandlers();
    RegisterClanHandlers();
    RegisterClanBossHandlers();
    RegisterClanEventHandlers();
    RegisterCombatHandlers();
    RegisterExterminatingHandlers();
    RegisterHolidayHandlers();
    RegisterInventoryHandlers();
    RegisterEnchantmentHandlers();
    RegisterItemUseHandlers();
    RegisterLoadoutHandlers();
    RegisterMarketHandlers();
    RegisterPlayerShopHandlers();
    RegisterSendingHandlers();
    RegisterPetHandlers();
    RegisterQuestHandlers();
    RegisterRaidHandlers();
    RegisterShopHandlers();
    RegisterTaskHandlers();
    RegisterSymbolJewelleryHandler();
}

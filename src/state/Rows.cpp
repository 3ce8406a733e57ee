/*
 * Runs the registration functions of the features one after another. They return nothing, so a
 * part missing from this list raises no error here; its rows are just not registered by this call.
 */
#include "state/Rows.h"

void RegisterRows()
{
    RegisterAccountRows();
    RegisterTwoFactorRows();
    RegisterChatRows();
    RegisterClanRows();
    RegisterClanBossRows();
    RegisterClanEventRows();
    RegisterCombatRows();
    RegisterExterminatingRows();
    RegisterHolidayRows();
    RegisterInventoryRows();
    RegisterEnchantmentRows();
    RegisterItemUseRows();
    RegisterLoadoutRows();
    RegisterMarketRows();
    RegisterPlayerShopRows();
    RegisterSendingRows();
    RegisterPetRows();
    RegisterQuestRows();
    RegisterRaidRows();
    RegisterShopRows();
    RegisterTaskRows();
    RegisterSymbolJewelleryRow();
}

#pragma once

/// Registers what the game server's messages do, beside those of the session. The game calls it, and so do
/// the tests.
void RegisterRows();

// Its parts, each in the `…Rows.cpp` of its folder
void RegisterAccountRows();
void RegisterTwoFactorRows();
void RegisterChatRows();
void RegisterClanRows();
void RegisterClanBossRows();
void RegisterClanEventRows();
void RegisterCombatRows();
void RegisterExterminatingRows();
void RegisterHolidayRows();
void RegisterInventoryRows();
void RegisterEnchantmentRows();
void RegisterItemUseRows();
void RegisterLoadoutRows();
void RegisterMarketRows();
void RegisterPlayerShopRows();
void RegisterSendingRows();
void RegisterPetRows();
void RegisterQuestRows();
void RegisterRaidRows();
void RegisterShopRows();
void RegisterTaskRows();
void RegisterSymbolJewelleryRow();

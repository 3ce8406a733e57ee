#pragma once

/// Registers what the game server's messages do, beside those of the session. The game calls it, and so do
/// the tests.
void RegisterMessageHandlers();

// Its parts, each in the `…Handlers.cpp` of its folder
void RegisterAccountHandlers();
void RegisterTwoFactorHandlers();
void RegisterChatHandlers();
void RegisterClanHandlers();
void RegisterClanBossHandlers();
void RegisterClanEventHandlers();
void RegisterCombatHandlers();
void RegisterExterminatingHandlers();
void RegisterHolidayHandlers();
void RegisterInventoryHandlers();
void RegisterEnchantmentHandlers();
void RegisterItemUseHandlers();
void RegisterLoadoutHandlers();
void RegisterMarketHandlers();
void RegisterPlayerShopHandlers();
void RegisterSendingHandlers();
void RegisterPetHandlers();
void RegisterQuestHandlers();
void RegisterRaidHandlers();
void RegisterShopHandlers();
void RegisterTaskHandlers();
void RegisterSymbolJewelleryHandler();

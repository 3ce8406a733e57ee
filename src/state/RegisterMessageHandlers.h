#pragma once

/// Registers the handlers for the game server's messages, except those for the connection and sign-in.
void RegisterMessageHandlers();

// Each folder of `state/` defines its function in a `…Handlers.cpp`.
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

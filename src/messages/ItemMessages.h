/*
 * Defines the JSON messages with which client and server act on a player's items, from moving and
 * selling them to loadouts, chests and combat effects. The number in `GameMessage<...>` goes out
 * as `MsgType` and the member names as keys, so both belong to the format that the two sides
 * share. Members at their type's default are left out when sending, and the reader then keeps the
 * initializer. The two agree because each initializer here is that same default; a different one
 * would turn an omitted 0 into another value.
 */
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "base/DateTime.h"
#include "base/OrderedMap.h"
#include "data/Enums.h"
#include "messages/NetworkMessage.h"
#include "messages/PayloadRecords.h"

/// Messages for the inventory, the equipment, and using items.

// Inventory

struct InventoryItemSwapMessage : GameMessage<69> {
    int FromSlot = 0;
    int ToSlot = 0;
};

// The struct does not tie the lengths of the two lists together, so code that reads them as pairs
// of slots has to compare their sizes first.
struct InventorySwapItemsMessage : GameMessage<343> {
    std::vector<int> FromSlot;
    std::vector<int> ToSlot;
};

struct AutoSortItemsMessage : GameMessage<221> {
    // The position in the list carries the sort order, so the elements must keep their sequence.
    std::vector<ItemCategory> OrderedCategories;
    bool IsClanVault = false; ///< if true, sorts the clan vault instead of the inventory
};

struct SellItemMessage : GameMessage<6> {
    int ItemId = 0;
    int ItemAmount = 0;
};

struct ActivateItemMessage : GameMessage<85> {
    int ItemId = 0;
    int Amount = 0;
};

struct InformClientAddedItemMessage : GameMessage<96> {
    int ItemId = 0;
    int ItemAmount = 0;
};

struct InformClientRemovedItemMessage : GameMessage<97> {
    int ItemId = 0;
    int ItemAmount = 0;
};

struct RemoveItemMessage : GameMessage<141> {
    int ItemId = 0;
    int ItemAmount = 0;
};

// Game shop and upgrades

struct PurchaseShopItemMessage : GameMessage<71> {
    int ItemShopId = 0; ///< the listing in the game shop: its `ShopItem::OrderId`
    int Amount = 0;
};

struct PurchaseHouseMessage : GameMessage<12> {
    int HouseId = 0;
};

struct PurchaseClanUpgradeMessage : GameMessage<125> {
    UpgradeType Upgrade{};
};

struct ClanUpgradePurchasedMessage : GameMessage<126> {
    UpgradeType Upgrade{};
};

// Equipment and loadouts

struct EquipItemMessage : GameMessage<13> {
    int ItemId = 0;
    int Amount = 0;
};

struct UnequipItemMessage : GameMessage<14> {
    int ItemId = 0;
};

struct RequestLoadoutMessage : GameMessage<201> {
    std::uint8_t Index = 0;
    bool InitialRequest = false;
};

struct SendLoadoutMessage : GameMessage<202> {
    // Index 0 is left out of the JSON as a default value and reads back as 0.
    std::uint8_t Index = 0;
    std::vector<int> ItemIds;
    std::vector<std::string> LoadoutNames;
};

struct SaveLoadoutMessage : GameMessage<203> {
    std::uint8_t Index = 0;
    std::vector<int> ItemIds;
    std::string NewName;
};

struct FastEquipLoadoutMessage : GameMessage<204> {
    std::uint8_t Index = 0;
};

struct LoadoutEquippedMessage : GameMessage<205> {
    std::vector<int> ItemIds;
    std::string LoadoutName;
};

struct LoadoutItemsNoLongerOwnedMessage : GameMessage<206> {
    std::vector<int> ItemIds;
};

// The leading `::` names the global enum, because inside the struct the member of the same name
// hides it.
struct SetTaskLoadoutMessage : GameMessage<207> {
    ::TaskType TaskType{};
    // -1 has to be sent explicitly: a missing member reads back as 0, which is a loadout index and
    // not "none".
    int LoadoutIndex = 0; ///< -1 for no loadout
};

struct RequestTaskLoadoutsMessage : GameMessage<208> {
};

struct SendTaskLoadoutsMessage : GameMessage<209> {
    OrderedMap<TaskType, int> TaskLoadouts;
};

// Enchanting, refining and cosmetic effects

struct EnchantItemMessage : GameMessage<104> {
    int ScrollItemId = 0;
    int TargetItemId = 0; ///< 0 if the player reads the scroll to gain experience
    bool TargetItemInInventory = false;
};

struct UpgradeWeaponMessage : GameMessage<77> {
    std::uint8_t TaskId = 0;
    int SelectedWeaponItemId = 0;
};

struct PlayerUpgradedItemMessage : GameMessage<103> {
    std::string PlayerName;
    int ItemIdUpgraded = 0;
};

struct ApplyCosmeticEffectToItemMessage : GameMessage<123> {
    int OriginItemId = 0;
    int TargetItemId = 0;
};

struct ClearCosmeticEffectMessage : GameMessage<179> {
    int ItemId = 0;
};

// Chests, potions and boss keys

struct ReceiveChestMessage : GameMessage<105> {
    int ChestItemId = 0;
};

struct ReceiveChestLootMessage : GameMessage<106> {
    int ChestItemId = 0;
    int ItemId = 0;
    int ItemAmount = 0;
};

// Holds a list of items, where `ReceiveChestLootMessage` has room for a single item id and amount.
struct ReceiveMultipleChestLootMessage : GameMessage<120> {
    int ChestItemId = 0;
    std::vector<NetworkInventoryItem> ReceivedLoot;
};

struct PotionEffectActiveMessage : GameMessage<128> {
    int ItemId = 0;
    int Amount = 0;
    // A point in time and not a duration, so a delay in delivery does not lengthen the effect.
    DateTime EndTimeUtc;
};

struct UseBossKeyMessage : GameMessage<79> {
    int ItemId = 0;
    // The client leaves this and the next member at their defaults, so its request contains just
    // the item id.
    bool SaveKey = false; ///< true if an upgrade saved the key from being used up; set by the server
    AttackStyle NpcAttackStyleWeakness{}; ///< set by the server
};

// Item effects that trigger in combat

struct ItemSpecialEffectActivatedMessage : GameMessage<130> {
    std::vector<ItemSpecialEffectTriggerNetwork> AppliedEffects;
};

// Differs from `ItemSpecialEffectActivatedMessage` by `PlayerId`, which tells the group whose
// effects these are.
struct ItemSpecialEffectActivatedGroupMessage : GameMessage<131> {
    std::uint8_t PlayerId = 0;
    std::vector<ItemSpecialEffectTriggerNetwork> AppliedEffects;
};

// Settings and tutorial

struct TogglePlayerSettingMessage : GameMessage<101> {
    PlayerToggleableSetting Setting{};
};

// Carries the wanted value, so sending it twice gives the same result as once.
// `TogglePlayerSettingMessage` has no value, so its result depends on the current state.
struct SetPlayerSettingMessage : GameMessage<102> {
    PlayerToggleableSetting Setting{};
    // A missing member means false, that is, switching the setting off.
    bool Value = false;
};

// The type number is the whole content: the text is `{"MsgType":99}`.
struct ProgressTutorialMessage : GameMessage<99> {
};
struct QuitTutorialMessage : GameMessage<100> {
};

#include "tests/EnumNames.h"

#include "base/DateTime.h"
#include "data/inventory/ItemSlots.h"
#include "data/inventory/WornItems.h"
#include "state/ActivityManager.h"
#include "transport/EventArgs.h"

// Names that only the tests use.
ENUM_MEMBERS(Activity, Task, Fight, GroupFight, ClanEvent, ClanBossFight, Raid, MonsterLobby, GroupLobby,
             EventParty, BossParty, RaidLobby)
ENUM_MEMBERS(DateTime::Kind, Utc, Local)
ENUM_MEMBERS(DisconnectReason, Normal, Removed, Timeout, Shutdown, AuthFailure)
ENUM_MEMBERS(EquipError, None, NotEquippable, LevelTooLow, NotInInventory, NoSlotForReplacedItem,
             NoSlotForLeftHandItem, NoSlotsForBothHands, NoSlotForTwoHandedWeapon)
ENUM_MEMBERS(InventorySlotType, EmptySlot, LockedSlot, ItemSlot, HiddenSlot)

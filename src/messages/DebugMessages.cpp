/*
 * Lists the fields of the developer tools' messages, in the order of their declaration.
 */
#include "messages/DebugMessages.h"

#include "base/Record.h"

// Messages without fields are listed too, with just their name.
MESSAGE_RECORD(DebugAddItemMessage, ItemId, ItemAmount)
MESSAGE_RECORD(DebugSetLevelMessage, Skill, Level)
MESSAGE_RECORD(DebugClearUpgradeMessage, UpgradeType)
MESSAGE_RECORD(DebugClearAllUpgradeMessage)
MESSAGE_RECORD(DebugRegeneratDailiesMessage)
MESSAGE_RECORD(DebugResetRerollsMessage)
MESSAGE_RECORD(DebugSimulateOfflineProgressionMessage, Hours)
MESSAGE_RECORD(DebugResetInventoryMessage)
MESSAGE_RECORD(DebugFillInventoryWithJunkMessage)
MESSAGE_RECORD(DebugResetClanBossModifiers)
MESSAGE_RECORD(DebugSetPvmStatMessage, StatType, Value, IsPlayer)
MESSAGE_RECORD(DebugClearDeviceIdsMessage)

#pragma once

#include <set>

#include "data/settings/TogglableSoftMessagePopupType.h"

/// What the player has set on this device. Every call reads the preferences anew; the settings window
/// writes most of them itself, under the same keys.
namespace SettingsManager
{
bool IsProfanityFilterEnabled();
bool OfflineProgressNotificationsEnabled();
bool RetentionNotificationsEnabled();
void SetOfflineProgressNotificationsEnabled(bool value);
void SetRetentionNotificationsEnabled(bool value);
int GetFPSTarget();       ///< 0 for no limit
int GetBrightnessPower(); ///< in percent
bool IsScreenSleepPreventionEnabled();

std::set<TogglableSoftMessagePopupType> GetBlockedSoftMessageTypes();
void SetBlockedSoftMessageTypes(const std::set<TogglableSoftMessagePopupType> &types);
bool IsSoftMessageBlocked(TogglableSoftMessagePopupType type);

bool DontShowLootPopupInCombat();
void SetDontShowLootPopupInCombat(bool value);
bool DontShowLootPopupInClanBossFight();
void SetDontShowLootPopupInClanBossFight(bool value);
} // namespace SettingsManager

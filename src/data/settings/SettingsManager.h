#pragma once

#include <set>

#include "data/settings/TogglableSoftMessagePopupType.h"

/// The player's settings on this device. Every call reads or writes the saved preferences.
namespace SettingsManager
{
bool IsProfanityFilterEnabled();
void SetProfanityFilterEnabled(bool value);
bool OfflineProgressNotificationsEnabled();
bool RetentionNotificationsEnabled();
void SetOfflineProgressNotificationsEnabled(bool value);
void SetRetentionNotificationsEnabled(bool value);
int GetFPSTarget(); ///< 0 for no limit
void SetFPSTarget(int value);
int GetBrightnessPower(); ///< percent
void SetBrightnessPower(int value);
bool IsScreenSleepPreventionEnabled();
void SetScreenSleepPreventionEnabled(bool value);

std::set<TogglableSoftMessagePopupType> GetBlockedSoftMessageTypes();
void SetBlockedSoftMessageTypes(const std::set<TogglableSoftMessagePopupType> &types);
bool IsSoftMessageBlocked(TogglableSoftMessagePopupType type);

bool DontShowLootPopupInCombat();
void SetDontShowLootPopupInCombat(bool value);
bool DontShowLootPopupInClanBossFight();
void SetDontShowLootPopupInClanBossFight(bool value);
} // namespace SettingsManager

/*
 * Reads and writes the player's choices in the device's preferences, with one key per setting.
 * Nothing is cached, so a getter sees what the last setter stored. On/off settings are saved as
 * the integers 1 and 0, and the getters supply the value for a key without a saved choice. The
 * blocked message types share one key as a comma-separated list, which the functions for them
 * split and join.
 */
#include "data/settings/SettingsManager.h"

#include <charconv>
#include <string>

#include "base/Enum.h"
#include "base/Log.h"
#include "data/settings/SettingsDatabase.h"
#include "engine/Preferences.h"

// SetBlockedSoftMessageTypes saves these names and ReadType looks them up, so a renamed member
// would no longer match lists that players have saved.
ENUM_MEMBERS(TogglableSoftMessagePopupType, None, collected_clan_credits, clan_member_logged_in,
             clan_member_logged_out, clan_event_local_player_received_loot,
             clan_event_remote_player_received_loot, clan_event_invitation, clan_recruitment_setting_update,
             rare_monster_drop, clan_quest_save_triggered, clan_member_add_item_to_vault,
             clan_member_withdraw_item_from_vault, clan_quest_completed, loadout_change_successful,
             party_chat_creation, raid_ingredients_empty)

namespace
{
// Changing one of these keys would orphan the value saved under it, and the getter would fall back
// to its default.
constexpr auto ChatFilter = "chatProfanityFilter";
constexpr auto FrameRate = "fpsLock";
constexpr auto Brightness = "brightness";
constexpr auto ScreenSleepPrevention = "screenSleepPrevention";
// These two keys are misspelt, but they cannot change, because players have saved settings under them.
constexpr auto OfflineProgressNotifications = "offlineProgressNotificiations";
constexpr auto RetentionNotifications = "retentionNotificiations";
constexpr auto BlockedSoftMessageTypes = "blockedSoftMessageTypes";
constexpr auto NoLootPopupInCombat = "dontShowLootPopupInCombat";
constexpr auto NoLootPopupInClanBossFight = "dontShowLootPopupInClanBossFight";

// Accepts a type as a number or as a name. "8" gives rare_monster_drop, because None is 0.
std::optional<TogglableSoftMessagePopupType> ReadType(std::string_view text)
{
    int number = 0;
    const auto end = text.data() + text.size();
    const auto [stop, error] = std::from_chars(text.data(), end, number);
    // The whole text must be a number; "8x" stops at the x and is looked up as a name instead.
    if (error == std::errc() && stop == end)
        return TogglableSoftMessagePopupType(number);
    return EnumFromName<TogglableSoftMessagePopupType>(text);
}

std::string TrueOrFalse(bool value)
{
    return value ? "True" : "False";
}
} // namespace

bool SettingsManager::IsProfanityFilterEnabled()
{
    // The default of 1 keeps the filter on until the player turns it off.
    return Preferences::GetInt(ChatFilter, 1) == 1;
}

void SettingsManager::SetProfanityFilterEnabled(bool value)
{
    // The bool converts to 1 or 0, which is what the getter compares with.
    Preferences::SetInt(ChatFilter, value);
}

bool SettingsManager::OfflineProgressNotificationsEnabled()
{
    return Preferences::GetInt(OfflineProgressNotifications, 1) == 1;
}

bool SettingsManager::RetentionNotificationsEnabled()
{
    return Preferences::GetInt(RetentionNotifications, 1) == 1;
}

void SettingsManager::SetOfflineProgressNotificationsEnabled(bool value)
{
    Preferences::SetInt(OfflineProgressNotifications, value);
}

void SettingsManager::SetRetentionNotificationsEnabled(bool value)
{
    Preferences::SetInt(RetentionNotifications, value);
}

int SettingsManager::GetFPSTarget()
{
    // ClientSettings() throws before loading, so the check has to come first; until then, 60 is
    // the default. The default is not saved, so a new one from the game data reaches players
    // without a choice of their own.
    const bool loaded = SettingsDatabase::IsLoaded();
    return Preferences::GetInt(FrameRate, loaded ? SettingsDatabase::ClientSettings().DefaultFpsTarget : 60);
}

void SettingsManager::SetFPSTarget(int value)
{
    Preferences::SetInt(FrameRate, value);
}

int SettingsManager::GetBrightnessPower()
{
    return Preferences::GetInt(Brightness, 65);
}

void SettingsManager::SetBrightnessPower(int value)
{
    Preferences::SetInt(Brightness, value);
}

bool SettingsManager::IsScreenSleepPreventionEnabled()
{
    // Here a saved value other than 0 counts as on, whereas the notification settings require
    // exactly 1.
    return Preferences::GetInt(ScreenSleepPrevention, 1) != 0;
}

void SettingsManager::SetScreenSleepPreventionEnabled(bool value)
{
    Preferences::SetInt(ScreenSleepPrevention, value);
}

std::set<TogglableSoftMessagePopupType> SettingsManager::GetBlockedSoftMessageTypes()
{
    std::set<TogglableSoftMessagePopupType> types;
    const auto text = Preferences::GetString(BlockedSoftMessageTypes);
    for (size_t start = 0; start < text.size();) {
        // Without a further comma, find returns npos and the minimum turns it into the end of the
        // text. For "8,13", the first pass reads "8" and continues at 2, the second reads "13" and
        // sets the start to 5, which ends the loop.
        const auto end = std::min(text.find(',', start), text.size());
        // Entries that ReadType cannot resolve are skipped, and the set merges duplicates.
        if (const auto type = ReadType(std::string_view(text).substr(start, end - start)))
            types.insert(*type);
        start = end + 1;
    }
    return types;
}

void SettingsManager::SetBlockedSoftMessageTypes(const std::set<TogglableSoftMessagePopupType> &types)
{
    std::string text;
    for (const auto type : types)
        text += (text.empty() ? "" : ",") + EnumName(type);
    Preferences::SetString(BlockedSoftMessageTypes, text);
    Log::Info("Blocked soft message types: " + text);
}

bool SettingsManager::IsSoftMessageBlocked(TogglableSoftMessagePopupType type)
{
    // Parses the saved list on each call, so a change applies to the next message.
    return GetBlockedSoftMessageTypes().contains(type);
}

bool SettingsManager::DontShowLootPopupInCombat()
{
    // Passes no default of its own, so an unsaved choice depends on what GetInt returns by itself.
    return Preferences::GetInt(NoLootPopupInCombat) == 1;
}

void SettingsManager::SetDontShowLootPopupInCombat(bool value)
{
    Preferences::SetInt(NoLootPopupInCombat, value);
    Log::Info("Dont show loot popup in combat: " + TrueOrFalse(value));
}

bool SettingsManager::DontShowLootPopupInClanBossFight()
{
    return Preferences::GetInt(NoLootPopupInClanBossFight) == 1;
}

void SettingsManager::SetDontShowLootPopupInClanBossFight(bool value)
{
    Preferences::SetInt(NoLootPopupInClanBossFight, value);
    Log::Info("Dont show loot popup in clan boss fight: " + TrueOrFalse(value));
}

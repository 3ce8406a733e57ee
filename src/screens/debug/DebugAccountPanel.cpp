/*
 * Connects the account tools to server requests and to the preferences on this device, and shows
 * editable victory counts for the player and the clan. Showing the panel empties both lists and
 * sends two requests; the answers arrive as separate events, and each fills its own list through
 * `ShowStats`. A changed count is sent from its row, which knows whether it belongs to the player
 * or the clan.
 */
#include "screens/debug/DebugAccountPanel.h"

#include "base/NumberFormat.h"
#include "engine/Preferences.h"
#include "messages/ClanEventMessages.h"
#include "messages/CombatMessages.h"
#include "messages/DebugMessages.h"
#include "screens/debug/DebugNumber.h"
#include "session/NetworkClient.h"
#include "state/account/GuestModeManager.h"
#include "state/clan/GuildManager.h"
#include "ui/popups/Popups.h"

DebugPvmStatEntry::DebugPvmStatEntry(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(apply.OnClick, [this] { OnApplyButtonPressed(); });
}

void DebugPvmStatEntry::Setup(PvmStatType type, int stat, bool isPlayer)
{
    // The row keeps the type and the owner, because the message sent by the button needs both.
    this->type = type;
    this->isPlayer = isPlayer;
    name.SetText(EnumName(type));
    count.SetText(std::to_string(stat));
}

void DebugPvmStatEntry::OnApplyButtonPressed() const
{
    constexpr int maxValue = 1'000'000;
    // Checked before the number, so a player without a clan gets this message whatever the field
    // contains.
    if (!isPlayer && !GuildManager::FindOurGuild())
        return Popups::ShowMessage("You're not in a clan.");
    const auto value = NumberFormat::ReadInt(count.Text());
    // Accepts 1 to 1,000,000, so 0 and 1,000,001 are both rejected. The test for a missing number
    // has to come first, because the others read the value.
    if (!value || *value < 1 || *value > maxValue)
        return Popups::ShowMessage("Invalid value");
    Popups::ShowToast("Debug", EnumName(type) + " stat updated to " + count.Text());
    NetworkClient::SendData(DebugSetPvmStatMessage{.StatType = type, .Value = *value, .IsPlayer = isPlayer});
}

DebugAccountPanel::DebugAccountPanel(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(simulateOfflineProgress.OnClick, [this] { OnSimulateOfflineProgressionButtonPressed(); });
    WhileActive(resetPreferences.OnClick, [] { OnResetStoredPreferencesButtonPressed(); });
    WhileActive(resetLanguage.OnClick, [] {
        // Removes this one key; the other preferences stay.
        Preferences::DeleteKey("language");
        Popups::ShowMessage("Saved language reset");
    });
    WhileActive(resetDeviceIds.OnClick, [] {
        NetworkClient::SendData(DebugClearDeviceIdsMessage());
        Popups::ShowMessage("Known devices were reset.");
    });
    WhileActive(resetClanBossModifiers.OnClick, [] {
        NetworkClient::SendData(DebugResetClanBossModifiers());
        // Has to come before the message, which would otherwise be closed together with the other
        // popups.
        Popups::CloseAll();
        Popups::ShowMessage("Modifiers reset.");
    });
    WhileActive(NetworkClient::OnPvmStatsReceived,
                [this](const PvmStatsMessage &answer) { ShowStats(playerStats, answer.Stats, true); });
    WhileActive(NetworkClient::OnReceiveClanPvmStats,
                [this](const auto &stats) { ShowStats(clanStats, stats, false); });
}

void DebugAccountPanel::OnShown()
{
    // Removes the statistics of the previous account and requests the current ones.
    playerStats.Clear();
    clanStats.Clear();
    NetworkClient::SendData(RequestPvmStatsMessage());
    NetworkClient::SendData(RequestClanPvmStats());
}

void DebugAccountPanel::ShowStats(Rows<DebugPvmStatEntry> &rows, const OrderedMap<PvmStatType, int> &stats,
                                  bool isPlayer)
{
    // The received map is const, so the entry for `None` is removed from a copy.
    auto visibleStats = stats;
    visibleStats.Remove(PvmStatType::None);
    rows.Fill(visibleStats,
              [isPlayer](auto &row, const auto &stat) { row.Setup(stat.first, stat.second, isPlayer); });
}

void DebugAccountPanel::OnSimulateOfflineProgressionButtonPressed() const
{
    // Text that is not a number is ignored without a message.
    const auto count = NumberFormat::ReadInt(offlineHours.Text());
    if (!count)
        return;
    Log::Info("Simulating " + std::to_string(*count) + " hours");
    NetworkClient::SendData(DebugSimulateOfflineProgressionMessage{.Hours = *count});
}

void DebugAccountPanel::OnResetStoredPreferencesButtonPressed()
{
    // Captures nothing, so the popup can still run it after this method has returned.
    const auto reset = [] {
        Preferences::DeleteAll();
        Popups::ShowLocalized("debug_preferences_reset");
    };
    // Asks guests for a confirmation, because the preferences contain their only access to the account.
    if (GuestModeManager::Instance().IsGuest())
        Popups::Ask("debug_reset_preferences_of_guest", reset,
                    {.actionKey = "debug_reset_preferences", .dangerous = true});
    else
        reset();
}

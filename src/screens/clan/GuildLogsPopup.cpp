/*
 * Loads the clan log from the web API and shows it beside the filter buttons. `LoadAndOpen` and
 * the filter buttons both start `ShowLogOf` through `query`. It takes the lines from `GetLines`,
 * stores them with the selected member and then opens or refreshes the popup. `Refresh` draws from
 * that stored state, so a change of the members redraws the lists without a new request.
 */
#include "screens/clan/GuildLogsPopup.h"

#include "engine/GameTime.h"
#include "engine/LocalizationManager.h"
#include "state/clan/ClanApiManager.h"
#include "state/clan/GuildListener.h"
#include "state/clan/GuildManager.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"
#include "ui/text/TimeText.h"

using LocalizationManager::GetLocalizedValue;

GuildLogsPopup::GuildLogsPopup()
{
    KeepFresh([this] { Refresh(); }, GuildListener::OnMembersChanged);
}

void GuildLogsPopup::LoadAndOpen()
{
    auto &popup = *PopupManager::Instance().GetPopup<GuildLogsPopup>();
    popup.query.Start(popup.ShowLogOf(""));
}

void GuildLogsPopup::ResetState()
{
    query.Stop();
    cache.clear();
}

bool GuildLogsPopup::CacheEntry::IsExpired() const
{
    // An entry that is exactly one minute old is still used.
    return GameTime::Now() - CachedAt > std::chrono::minutes(1);
}

Routine<> GuildLogsPopup::ShowLogOf(std::string username)
{
    if (!GuildManager::FindOurGuild())
        co_return Popups::CloseAll();
    const auto response = co_await GetLines({GuildManager::GetOurGuild().Name, username});
    // The player may have left the clan while the request was running, so the check is repeated.
    if (!GuildManager::FindOurGuild())
        co_return;
    selectedMember = username;
    logs = response.value_or(Lines());
    if (IsOpen())
        co_return Refresh();
    Popups::Prepare<GuildLogsPopup>().Show();
    auto &popups = PopupManager::Instance();
    if (popups.PopupIsActive(HardPopup::GenericPopup))
        popups.SetupHardPopup(HardPopup::GenericPopup); // moves the error message to the top
}

/// Fills the lists. Must only be called while the popup is open, because a hidden list would create the views
/// of all its rows, not only of the visible ones.
void GuildLogsPopup::Refresh()
{
    ShowFilters();
    PopulateMessages();
}

Routine<std::optional<GuildLogsPopup::Lines>> GuildLogsPopup::GetLines(Filter filter)
{
    // These names refer to `filter`, which is a parameter by value and therefore stays valid
    // across `co_await`.
    const auto &[clan, username] = filter;
    const auto cachedEntry = cache.find(filter);
    if (cachedEntry != cache.end() && !cachedEntry->second.IsExpired()) {
        Log::Info(username.empty() ? "Using cached 'all' logs" : "Using cached logs for " + username);
        co_return cachedEntry->second.Logs;
    }
    Popups::ShowLoading();
    auto logs = username.empty() ? ClanApiManager::GetClanLogs(clan)
                                 : ClanApiManager::GetClanLogsByMember(clan, username);
    auto lines = co_await logs;
    // Only successful answers are cached, so a failed request is repeated the next time.
    if (lines) {
        cache[filter] = {*lines, GameTime::Now()};
        Log::Info(username.empty() ? "Cached 'all' logs" : "Cached " + username + " logs");
    }
    co_return lines;
}

void GuildLogsPopup::ShowFilters()
{
    const auto *guild = GuildManager::FindOurGuild();
    if (!guild)
        return;
    title.SetText(GetLocalizedValue("guild_logs") + " - " +
                  (selectedMember.empty() ? GetLocalizedValue("all") : selectedMember));
    // The empty name comes first and becomes the button for all members.
    std::vector<std::string> names = {""};
    for (const auto &[name, member] : guild->AllMembers)
        names.push_back(name);
    filters.Fill(names, [this](GuildLogPlayerEntry &entry, const std::string &name) {
        entry.Setup(name, name == selectedMember,
                    [this](const std::string &username) { query.Start(ShowLogOf(username)); });
    });
}

void GuildLogsPopup::PopulateMessages()
{
    std::vector<std::string> texts;
    // A message "Vault opened" from 3 hours ago becomes "Vault opened (3h)".
    for (const auto &log : logs)
        texts.push_back(log.Message + " (" + TimeText::HoursSince(log.Timestamp) + "h)");
    lines.Fill(std::move(texts));
}

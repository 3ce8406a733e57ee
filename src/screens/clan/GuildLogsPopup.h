#pragma once

#include <map>

#include "messages/ClanWebRecords.h"
#include "screens/clan/GuildLogPlayerEntry.h"
#include "ui/LazyRows.h"
#include "ui/popups/BaseHardPopup.h"
#include "ui/popups/PopupQuery.h"
#include "ui/widgets/TextRow.h"

/// What has happened in the clan, with all members or with one of them. An answer of the web API counts for
/// a minute, so that going from one to the other and back does not ask again.
class GuildLogsPopup : public BaseHardPopup, public IResetPopupStateOnLogout
{
    SCREEN(GuildLogsPopup)
    WIDGET(title)
    ROWS(GuildLogPlayerEntry, filters)
    LAZY_ROWS(TextRow, std::string, lines)

public:
    GuildLogsPopup();

    /// Opens it as soon as the log is there, or empty when there is none to be had.
    static void Load();
    void ResetState() override;

protected:
    void OnHidden() override { query.Stop(); } // or a late answer would open it again

private:
    using Lines = std::vector<ClanLogLine>;
    /// The clan, and the member; no member for the log of all.
    using Filter = std::pair<std::string, std::string>;
    struct CacheEntry {
        Lines Logs;
        DateTime CachedAt;

        bool IsExpired() const;
    };

    Routine<> ShowLogOf(std::string username);
    Routine<std::optional<Lines>> GetLines(Filter filter);
    void Refresh();
    void ShowFilters();
    void PopulateMessages();

    std::map<Filter, CacheEntry> cache;
    std::string chosen; ///< whose log is shown
    Lines logs;
    PopupQuery query;
};

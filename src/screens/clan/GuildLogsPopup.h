#pragma once

#include <map>

#include "messages/ClanWebRecords.h"
#include "screens/clan/GuildLogPlayerEntry.h"
#include "ui/LazyRows.h"
#include "ui/popups/BaseHardPopup.h"
#include "ui/popups/PopupQuery.h"
#include "ui/widgets/TextRow.h"

/// The clan log, for all members or for one. Responses of the web API are cached for one minute.
class GuildLogsPopup : public BaseHardPopup, public IResetPopupStateOnLogout
{
    VIEW_MODEL(GuildLogsPopup)
    WIDGET(title)
    ROWS(GuildLogPlayerEntry, filters)
    LAZY_ROWS(TextRow, std::string, lines)

public:
    GuildLogsPopup();

    /// Loads the clan log and then opens the popup. If loading fails, the log is empty.
    static void LoadAndOpen();
    void ResetState() override;

protected:
    void OnHidden() override { query.Stop(); } // otherwise a late response would open the popup again

private:
    using Lines = std::vector<ClanLogLine>;
    /// The clan's name and the member's name. The latter is empty for the log of all members.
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
    std::string selectedMember; ///< the member whose log is shown, empty for all
    Lines logs;
    PopupQuery query;
};

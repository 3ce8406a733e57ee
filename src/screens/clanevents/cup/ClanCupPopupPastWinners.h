#pragma once

#include <map>

#include "screens/clanevents/cup/ClanCupStandingEntry.h"
#include "ui/Rows.h"

/// The clan cup's tab "Winners of all time": the clans with the most points in one category, from all past
/// cups together. The rankings are cached until the current cup ends.
class ClanCupPopupPastWinners : public ViewModel
{
    VIEW_MODEL(ClanCupPopupPastWinners)
    ROWS(ClanCupStandingEntry, entries)

public:
    ObjectiveType ActiveObjectiveType = ObjectiveType::Unknown;
    std::string ActiveObjective{ClanCup::TotalPoints};

    explicit ClanCupPopupPastWinners(ViewModel *parent);

    void SetupTopClansByCategory(ObjectiveType type, const std::string &objective);

private:
    Routine<> Load(std::string gameMode, std::string category);
    const std::vector<ClanCategoryStanding> *FindActive() const;
    void Refresh();

    /// The best clans by game mode and category.
    std::map<std::pair<std::string, std::string>, std::vector<ClanCategoryStanding>> cachedTopClans;
    DateTime cupEnd; ///< end of the current cup. The lists are requested again in the next cup.
};

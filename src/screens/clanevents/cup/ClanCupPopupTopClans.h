/*
 * Holds the chosen objective and the top clans of the cup being viewed, while the base class
 * handles loading and switching between cups.
 */
#pragma once

#include "screens/clanevents/cup/ClanCupStandingEntry.h"
#include "screens/clanevents/cup/ClanCupTab.h"
#include "ui/Rows.h"

/// The best clans of a cup in one objective.
class ClanCupPopupTopClans : public ClanCupTab
{
    VIEW_MODEL(ClanCupPopupTopClans)
    ROWS(ClanCupStandingEntry, entries)

public:
    // Must fit `ActiveObjective`, because the type decides which list is searched.
    ObjectiveType ActiveObjectiveType = ObjectiveType::Skilling;
    std::string ActiveObjective = "Woodcutting";

    using ClanCupTab::ClanCupTab;

    void SetupTopClansByObjective(ObjectiveType type, const std::string &objective);
    void ResetState() override;

private:
    Routine<bool> Fetch(bool previousCup) override;
    void Refresh() override;
    template<class TopClans, class Fill>
    void Show(const std::vector<TopClans> &objectives, Fill fill);

    // Covers all objectives, not just the active one.
    ClanCupTopClans topClans;
};

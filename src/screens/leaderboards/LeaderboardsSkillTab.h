#pragma once

#include "data/leaderboards/LeaderboardFields.h"
#include "ui/ViewModel.h"
#include "ui/text/LocalizationText.h"
#include "ui/widgets/GenericHoverEdgeButton.h"

/// A tab that opens the list of the best players, clans or pets in one category.
class LeaderboardsSkillTab : public ViewModel
{
    VIEW_MODEL(LeaderboardsSkillTab)
    CONTROL(GenericHoverEdgeButton, button)
    CONTROL(LocalizationText, name)

public:
    using ViewModel::ViewModel;

    void Setup(const LeaderboardField &field, LeaderboardEntityType type);
    const LeaderboardField &Field() const { return *field; }

private:
    const LeaderboardField *field = nullptr;
};

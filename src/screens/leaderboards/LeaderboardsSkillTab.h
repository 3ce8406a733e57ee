#pragma once

#include "data/leaderboards/LeaderboardFields.h"
#include "ui/ViewModel.h"
#include "ui/text/LocalizationText.h"
#include "ui/widgets/GenericHoverEdgeButton.h"

/// A button that opens the top list of a category.
class LeaderboardsSkillTab : public ViewModel
{
    VIEW_MODEL(LeaderboardsSkillTab)
    CONTROL(GenericHoverEdgeButton, button) ///< Its icon is also shown in each row of the top list.
    CONTROL(LocalizationText, name)

public:
    using ViewModel::ViewModel;

    void Setup(const LeaderboardField &field, LeaderboardEntityType type);
    const LeaderboardField &Field() const { return *field; }

private:
    const LeaderboardField *field = nullptr;
};

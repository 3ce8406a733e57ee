#pragma once

#include "data/leaderboards/LeaderboardFields.h"
#include "ui/Screen.h"
#include "ui/text/LocalizationText.h"
#include "ui/widgets/GenericHoverEdgeButton.h"

/// The way to the best in one field.
class LeaderboardsSkillTab : public Screen
{
    SCREEN(LeaderboardsSkillTab)
    CONTROL(GenericHoverEdgeButton, button) ///< with the picture that the rows of its list have, too
    CONTROL(LocalizationText, name)

public:
    using Screen::Screen;

    void Setup(const LeaderboardField &field, LeaderboardEntityType type);
    const LeaderboardField &Field() const { return *field; }

private:
    const LeaderboardField *field = nullptr;
};

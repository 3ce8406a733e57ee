#pragma once

#include "screens/player/SkillProgressEntry.h"
#include "ui/navigation/ContentPage.h"

/// The page on which play begins: all the player's skills at a glance.
class HomePage : public ContentPage
{
    SCREEN(HomePage)
    ROWS(SkillProgressEntry, skills)

public:
    explicit HomePage(Screen *above);
};

#pragma once

#include "ui/Screen.h"

/// A clan with its rank and a finished score, for lists that know no objective.
class ClanCupGlobalStandingEntry : public Screen
{
    SCREEN(ClanCupGlobalStandingEntry)
    WIDGET(clanName)
    WIDGET(rank)
    WIDGET(score)

public:
    using Screen::Screen;

    void Setup(std::string_view clanName, int rank, std::string_view score);
};

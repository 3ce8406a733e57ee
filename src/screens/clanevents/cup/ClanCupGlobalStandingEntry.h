#pragma once

#include "ui/Screen.h"

/// A clan with its rank and a formatted score.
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

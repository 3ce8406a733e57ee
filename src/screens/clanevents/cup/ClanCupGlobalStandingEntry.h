#pragma once

#include "ui/ViewModel.h"

/// A clan with its rank and a formatted score.
class ClanCupGlobalStandingEntry : public ViewModel
{
    VIEW_MODEL(ClanCupGlobalStandingEntry)
    WIDGET(clanName)
    WIDGET(rank)
    WIDGET(score)

public:
    using ViewModel::ViewModel;

    void Setup(std::string_view clanName, int rank, std::string_view score);
};

#pragma once

#include "ui/ViewModel.h"

/// One of the three most active clans that recruit members, with a button to apply.
class TopClanEntry : public ViewModel
{
    VIEW_MODEL(TopClanEntry)
    WIDGET(name)
    WIDGET(medal)
    WIDGET(apply)

public:
    explicit TopClanEntry(ViewModel *parent);

    /// `rank` starts at 1.
    void Setup(int rank, const std::string &clanName);

private:
    void OnApplyButtonPressed() const;

    std::string clanName;
};

#pragma once

#include "ui/Screen.h"

/// One of the best clans that take members. It can be applied to right here.
class TopClanEntry : public Screen
{
    SCREEN(TopClanEntry)
    WIDGET(name)
    WIDGET(star)
    WIDGET(apply)

public:
    explicit TopClanEntry(Screen *parent);

    /// The rank counts from 1.
    void Setup(int rank, const std::string &clanName, int minimumTotalLevel);

private:
    void OnApplyButtonPressed() const;

    std::string clanName;
    int minimumTotalLevel = 0;
};

#pragma once

#include "data/Enums.h"
#include "ui/Screen.h"

/// An upgrade on the page that tells applicants of a clan: whether the clan has it.
class ClanRecruitmentUpgradeEntry : public Screen
{
    SCREEN(ClanRecruitmentUpgradeEntry)
    WIDGET(background) ///< its colour tells, and its icon
    WIDGET(icon)
    WIDGET(text)

public:
    explicit ClanRecruitmentUpgradeEntry(Screen *parent) : Screen(parent) {}

    void Setup(UpgradeType upgrade, bool isUnlocked);
};

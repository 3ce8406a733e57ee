#pragma once

#include "data/Enums.h"
#include "ui/Screen.h"

/// An upgrade on a clan's recruitment page, marked as unlocked or not.
class ClanRecruitmentUpgradeEntry : public Screen
{
    SCREEN(ClanRecruitmentUpgradeEntry)
    WIDGET(background) ///< colour and icon show whether the clan has the upgrade
    WIDGET(icon)
    WIDGET(text)

public:
    explicit ClanRecruitmentUpgradeEntry(Screen *parent) : Screen(parent) {}

    void Setup(UpgradeType upgrade, bool isUnlocked);
};

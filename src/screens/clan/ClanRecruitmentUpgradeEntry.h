#pragma once

#include "data/Enums.h"
#include "ui/ViewModel.h"

/// An upgrade on a clan's recruitment page, marked as unlocked or not.
class ClanRecruitmentUpgradeEntry : public ViewModel
{
    VIEW_MODEL(ClanRecruitmentUpgradeEntry)
    WIDGET(background) ///< colour and icon show whether the clan has the upgrade
    WIDGET(icon)
    WIDGET(text)

public:
    explicit ClanRecruitmentUpgradeEntry(ViewModel *parent) : ViewModel(parent) {}

    void Setup(UpgradeType upgrade, bool isUnlocked);
};

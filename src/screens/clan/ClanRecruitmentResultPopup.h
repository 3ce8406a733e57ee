#pragma once

#include "messages/ClanWebRecords.h"
#include "screens/clan/ClanRecruitmentUpgradeEntry.h"
#include "screens/player/GuildMemberSkillEntry.h"
#include "ui/popups/BaseHardPopup.h"
#include "ui/popups/PopupQuery.h"
#include "ui/widgets/TextRow.h"

/// The recruitment page of a clan, with a button to apply. Opens when the player selects a search result.
class ClanRecruitmentResultPopup : public BaseHardPopup, public IResetPopupStateOnLogout
{
    VIEW_MODEL(ClanRecruitmentResultPopup)
    WIDGET(title)
    WIDGET(housePicture)
    WIDGET(house)
    WIDGET(activityScore)
    WIDGET(recruiting)
    WIDGET(language)
    WIDGET(category)
    WIDGET(minimumTotalLevel)
    WIDGET(message)
    WIDGET(apply)
    ROWS(TextRow, members)
    WIDGET(totalLevel)
    ROWS(GuildMemberSkillEntry, skills)
    WIDGET(upgradeCount)
    ROWS(ClanRecruitmentUpgradeEntry, upgrades)

public:
    ClanRecruitmentResultPopup();

    /// Requests a clan's recruitment page and opens the popup when it has arrived. A new request cancels the
    /// previous one.
    static void LoadAndOpen(const std::string &clanName);
    void Setup(ClanRecruitmentPageEntry page);
    void ResetState() override { query.Stop(); }

private:
    static Routine<> OpenWhenLoaded(std::string clanName);
    void Refresh();
    void ShowDetails();
    void ShowHouse();
    void ShowMembers();
    void ShowSkills();
    void ShowUpgrades();
    void OnApplyToClanButtonPressed();

    ClanRecruitmentPageEntry page;
    PopupQuery query;
};

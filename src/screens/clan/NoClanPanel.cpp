#include "screens/clan/NoClanPanel.h"

#include "base/DecimalExtensions.h"
#include "data/settings/SettingsDatabase.h"
#include "screens/clan/ClanInvitationsPopup.h"
#include "screens/clan/GuildRequests.h"
#include "state/clan/ClanInvitations.h"
#include "ui/popups/Popups.h"

NoClanPanel::NoClanPanel(Screen *above) : Screen(above)
{
    WhileActive(create.OnClick, [this] { GuildRequests::Create(clanName.Text()); });
    WhileActive(clanName.OnSubmit, [this] { GuildRequests::Create(clanName.Text()); });
    WhileActive(invitations.OnClick, [] { Popups::Open<ClanInvitationsPopup>(); });
    KeepFresh([this] { Refresh(); }, ClanInvitations::OnChanged);
}

void NoClanPanel::Refresh()
{
    const auto &settings = SettingsDatabase::SharedSettings();
    totalLevel.SetMarkup(
        Markup::Localized("total_level_profile", {settings.TotalLevelRequirementForClanCreation}));
    cost.SetMarkup(
        Markup::Localized("gold_amount", {DecimalExtensions::ToKMB(settings.GoldCostForClanCreation)}));
    const auto count = ClanInvitations::Instance().ClanNames().size();
    invitations.SetMarkup(Markup::Localized("active_group_invitations", {count}));
    bell.SetVisible(count > 0);
}

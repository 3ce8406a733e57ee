/*
 * Shows the party that the player has joined and starts its event, with or without auto-run. Party
 * and member changes refresh the texts and the list, while the toggle is preset when the view is
 * shown.
 */
#include "screens/clanevents/events/GuildEventPartyView.h"

#include "screens/clanevents/events/EventTexts.h"
#include "state/clan/GuildListener.h"
#include "state/clan/GuildManager.h"
#include "state/clanevents/ClanEventParty.h"
#include "ui/popups/Popups.h"

namespace
{
constexpr auto AutoRunUpgrade = UpgradeType::clan_upgrade_easy_events;

// Not belonging to a clan counts as not having the upgrade.
bool ClanHasAutoRun()
{
    const auto *guild = GuildManager::FindOurGuild();
    return guild && guild->UpgradeIsUnlocked(AutoRunUpgrade);
}
} // namespace

GuildEventPartyView::GuildEventPartyView(ViewModel *parent) : ViewModel(parent)
{
    // Turning the toggle off is allowed without the upgrade. Turning it on without the upgrade
    // shows an error and is refused.
    autoStart.MayChange = [](bool on) {
        if (on && !ClanHasAutoRun())
            Popups::ShowError("this_feature_requires_unlock", {Markup::Localized(EnumName(AutoRunUpgrade))});
        return !on || ClanHasAutoRun();
    };
    WhileActive(inviteClan.OnClick, [] { ClanEventParty::Instance().InviteClan(); });
    WhileActive(startEvent.OnClick, [this] { ClanEventParty::Instance().Start(autoStart.IsOn()); });
    KeepFresh([this] { Refresh(); }, ClanEventParty::OnPartyChanged, GuildListener::OnMembersChanged);
}

// Auto-run is preselected for clans that have it, so a choice made at an earlier showing isn't
// kept.
void GuildEventPartyView::OnShown()
{
    autoStart.SetOn(ClanHasAutoRun());
}

void GuildEventPartyView::Refresh()
{
    const auto &party = ClanEventParty::Instance();
    // Without a party there is no title or description to look up, so the old contents stay.
    if (party.EventType() == ClanEventType::None)
        return;
    title.SetText(EventTexts::Title(party.EventType()));
    description.SetText(EventTexts::Description(party.EventType(), true));
    members.Fill(party.Participants());
}

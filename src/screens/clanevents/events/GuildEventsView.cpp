#include "screens/clanevents/events/GuildEventsView.h"

#include "data/clanevents/ClanEventRules.h"
#include "state/clanevents/ClanEventParty.h"
#include "ui/look/GraphicalAssets.h"
#include "ui/popups/Popups.h"

using GraphicalAssets::NeutralColour, GraphicalAssets::PositiveColour;

GuildEventsView::GuildEventsView(ViewModel *parent) : ViewModel(parent)
{
    for (const auto type : {ClanEventType::Gathering, ClanEventType::Crafting,
                            ClanEventType::CombatBigExpDaily, ClanEventType::CombatBigLootDaily})
        entries.Add(type);
    WhileActive(skillingEvents.OnClick, [this] { EnterView(false); });
    WhileActive(combatEvents.OnClick, [this] { EnterView(true); });
    WhileActive(party.leaveEvent.OnClick,
                [this] { EnterView(ClanEventRules::IsCombatEvent(ClanEventParty::Instance().EventType())); });
    KeepFresh([this] { Refresh(); }, ClanEventParty::OnPartyChanged);
}

void GuildEventsView::EnterView(bool combat)
{
    const auto enter = [this, combat] {
        showsCombat = combat;
        Refresh();
    };
    if (ClanEventParty::Instance().EventType() == ClanEventType::None)
        return enter();
    Popups::Ask("doing_this_will_kick_you_out_of_party",
                [enter] {
                    ClanEventParty::Instance().Leave();
                    enter();
                },
                {.actionKey = "leave_party"});
}

void GuildEventsView::Refresh()
{
    const bool isInParty = ClanEventParty::Instance().EventType() != ClanEventType::None;
    if (isInParty)
        showsCombat = false; // the skilling events are shown when the party has ended
    skillingEvents.SetColor(!isInParty && !showsCombat ? PositiveColour : NeutralColour);
    combatEvents.SetColor(!isInParty && showsCombat ? PositiveColour : NeutralColour);
    for (auto &entry : entries)
        entry.SetActive(!isInParty && ClanEventRules::IsCombatEvent(entry.EventType) == showsCombat);
    party.SetActive(isInParty);
}

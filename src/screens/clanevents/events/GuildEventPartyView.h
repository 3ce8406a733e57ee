#pragma once

#include "screens/clanevents/ClanPartyMembers.h"
#include "ui/widgets/Toggle.h"

/// A party that waits for a clan event. Any member can start the event.
class GuildEventPartyView : public ViewModel
{
    VIEW_MODEL(GuildEventPartyView)
    WIDGET(title)
    WIDGET(description)
    CONTROL(Toggle, autoStart)
    WIDGET(inviteClan)
    WIDGET(startEvent)
    WIDGET(leaveEvent)
    CHILD(ClanPartyMembers, members)

public:
    explicit GuildEventPartyView(ViewModel *parent);

protected:
    void OnShown() override;

private:
    void Refresh();
};

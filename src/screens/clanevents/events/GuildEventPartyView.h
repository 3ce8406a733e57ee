#pragma once

#include "screens/clanevents/ClanPartyMembers.h"
#include "ui/widgets/Toggle.h"

/// The party that waits for the event to start. Any of its members may start it.
class GuildEventPartyView : public Screen
{
    SCREEN(GuildEventPartyView)
    WIDGET(title)
    WIDGET(description)
    CONTROL(Toggle, autoStart)
    WIDGET(inviteClan)
    WIDGET(startEvent)
    WIDGET(leaveEvent)
    CHILD(ClanPartyMembers, members)

public:
    explicit GuildEventPartyView(Screen *parent);

protected:
    void OnShown() override;

private:
    void Refresh();
};

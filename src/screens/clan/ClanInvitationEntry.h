#pragma once

#include "ui/Screen.h"

/// An invitation to join a clan.
class ClanInvitationEntry : public Screen
{
    SCREEN(ClanInvitationEntry)
    WIDGET(text)
    WIDGET(accept)
    WIDGET(decline)

public:
    explicit ClanInvitationEntry(Screen *parent);

    void Setup(const std::string &clanName);
    bool IsFor(const std::string &clan) const { return clanName == clan; }

private:
    void OnAcceptButtonPressed();
    void OnDeclineButtonPressed();

    std::string clanName;
};

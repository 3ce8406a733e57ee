/*
 * Declares a list row that holds the name of the inviting clan and handles its two buttons.
 */
#pragma once

#include "ui/ViewModel.h"

/// An invitation to join a clan.
class ClanInvitationEntry : public ViewModel
{
    VIEW_MODEL(ClanInvitationEntry)
    WIDGET(text)
    WIDGET(accept)
    WIDGET(decline)

public:
    explicit ClanInvitationEntry(ViewModel *parent);

    void Setup(const std::string &clanName);
    // Compares exactly, including upper and lower case.
    bool IsFor(const std::string &clan) const { return clanName == clan; }

private:
    void OnAcceptButtonPressed();
    void OnDeclineButtonPressed();

    std::string clanName;
};

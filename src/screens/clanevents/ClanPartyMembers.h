#pragma once

#include <set>

#include "ui/Rows.h"
#include "ui/widgets/MemberRow.h"

/// Lists the clan's members, and marks the members of the player's party.
class ClanPartyMembers : public ViewModel
{
    VIEW_MODEL(ClanPartyMembers)
    ROWS(MemberRow, members)

public:
    using ViewModel::ViewModel;

    void Fill(const std::set<std::string> &participants);
};

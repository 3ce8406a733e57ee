#pragma once

#include <set>

#include "ui/Rows.h"
#include "ui/widgets/MemberRow.h"

/// The members of the clan, with a mark for those in the player's party. Party members come first, starting
/// with the one who has joined last, because only a few rows are visible.
class ClanPartyMembers : public Screen
{
    SCREEN(ClanPartyMembers)
    ROWS(MemberRow, members)

public:
    using Screen::Screen;

    void Fill(const std::set<std::string> &participants);

private:
    std::vector<std::string> newestFirst;
};

#pragma once

#include <set>

#include "ui/Rows.h"
#include "ui/widgets/MemberRow.h"

/// All members of the clan, with a mark for those who are in the player's party. These come first, and of
/// them whoever has joined last, since few are in sight at once.
class ClanPartyMembers : public Screen
{
    SCREEN(ClanPartyMembers)
    ROWS(MemberRow, members)

public:
    using Screen::Screen;

    void Fill(const std::set<std::string> &participants);

private:
    std::vector<std::string> party; ///< the newest first
};

#include "server/party/Party.h"

#include <algorithm>

Party::~Party() = default;

bool Party::IsReady() const
{
    return std::all_of(Members.begin() + 1, Members.end(), [](const Member &one) { return one.IsReady; });
}

const Party::Member *Party::Find(const Player &player) const
{
    const auto found = std::ranges::find(Members, &player, &Member::Player);
    return found == Members.end() ? nullptr : &*found;
}

std::vector<Player *> Party::Players() const
{
    std::vector<Player *> players;
    for (const auto &member : Members)
        players.push_back(member.Player);
    return players;
}

#include "server/party/Party.h"

#include <algorithm>

#include "engine/Clock.h"

Party::~Party() = default;

bool Party::IsReady() const
{
    return std::all_of(Members.begin() + 1, Members.end(),
                       [](const Member &member) { return member.IsReady; });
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

void Party::Open()
{
    openedAt = Clock::Now();
}

bool Party::IsOpen() const
{
    constexpr double maxSecondsOpen = 5 * 60;
    return openedAt && Clock::Now() - *openedAt < maxSecondsOpen && !IsFull();
}

std::uint8_t Party::MinutesSinceOpening() const
{
    return std::uint8_t(openedAt ? (Clock::Now() - *openedAt) / 60 : 0);
}

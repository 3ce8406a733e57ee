#pragma once

#include "state/raids/RaidsLobbyManager.h"
#include "ui/widgets/MemberRow.h"

/// One place in a raid's party. Whoever has taken it can be looked at.
class RaidLobbyMemberlistEntry : public MemberRow
{
public:
    explicit RaidLobbyMemberlistEntry(Screen *parent);

    /// Counted from 1. Null for a free one.
    void Setup(size_t place, const RaidsLobbyManager::Member *member);

private:
    std::string username;
};

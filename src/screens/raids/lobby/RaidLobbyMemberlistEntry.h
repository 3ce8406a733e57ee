#pragma once

#include "state/raids/RaidsLobbyManager.h"
#include "ui/widgets/MemberRow.h"

/// A slot in a raid lobby. Clicking a member shows the member's levels.
class RaidLobbyMemberlistEntry : public MemberRow
{
public:
    explicit RaidLobbyMemberlistEntry(ViewModel *parent);

    /// `slotNumber` starts at 1. `member` is `nullptr` for a free slot.
    void Setup(size_t slotNumber, const RaidsLobbyManager::Member *member);

private:
    std::string username;
};

#pragma once

#include "ui/widgets/MemberRow.h"

struct GuildMember;

/// A row in the list of clan members: number, name, rank and online status, with icons for vault access and
/// for ironmen.
class GuildMemberEntry : public MemberRow
{
    VIEW_MODEL(GuildMemberEntry)
    WIDGET(vaultAccess)
    WIDGET(ironman)

public:
    explicit GuildMemberEntry(ViewModel *parent);

    /// `number` starts at 1.
    void Setup(int number, const std::string &name, const GuildMember &member);

private:
    std::string memberName;
};

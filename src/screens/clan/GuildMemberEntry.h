#pragma once

#include "ui/widgets/MemberRow.h"

struct GuildMember;

/// A member in the clan's list: his number, name and rank, whether he is here, and signs for the vault's key
/// and for an ironman.
class GuildMemberEntry : public MemberRow
{
    SCREEN(GuildMemberEntry)
    WIDGET(vaultAccess)
    WIDGET(ironman)

public:
    explicit GuildMemberEntry(Screen *parent);

    /// The number counts from 1.
    void Setup(int number, const std::string &name, const GuildMember &member);

private:
    std::string memberName;
};

#pragma once

#include "ui/Rows.h"
#include "ui/widgets/MemberRow.h"

struct PartyMember {
    std::string Username;
    bool IsReady = false;
    bool CanBePressed = true;
};

/// A member of the party. The parent must be a `PartyMembers`.
class PartyMemberEntry : public MemberRow
{
public:
    explicit PartyMemberEntry(ViewModel *parent);

    void Setup(const PartyMember &member);
};

/// Lists the members in a party's lobby and shows which of them are ready.
class PartyMembers : public ViewModel
{
    VIEW_MODEL(PartyMembers)
    ROWS(PartyMemberEntry, members)

public:
    Event<const std::string &> OnPressed;

    explicit PartyMembers(ViewModel *parent) : ViewModel(parent) {}
};

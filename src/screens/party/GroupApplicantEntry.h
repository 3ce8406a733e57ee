#pragma once

#include "ui/Screen.h"

/// A player who wants to join the lobby. Clicking the entry asks whether to accept.
class GroupApplicantEntry : public Screen
{
    SCREEN(GroupApplicantEntry)
    WIDGET(button)

public:
    explicit GroupApplicantEntry(Screen *parent);

    void Setup(const std::string &username);

private:
    std::string username;
};

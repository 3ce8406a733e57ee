#pragma once

#include "ui/Screen.h"

/// Somebody who asks to join the player's lobby. A press asks for the answer.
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

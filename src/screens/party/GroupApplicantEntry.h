#pragma once

#include "ui/Screen.h"

/// A player who wants to join the lobby. A click opens a dialog to accept or decline the application.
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

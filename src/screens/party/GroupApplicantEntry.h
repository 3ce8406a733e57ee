#pragma once

#include "ui/ViewModel.h"

/// A player who wants to join the lobby. A click opens a dialog to accept or decline the application.
class GroupApplicantEntry : public ViewModel
{
    VIEW_MODEL(GroupApplicantEntry)
    WIDGET(button)

public:
    explicit GroupApplicantEntry(ViewModel *parent);

    void Setup(const std::string &username);

private:
    std::string username;
};

#pragma once

#include "ui/ViewModel.h"

/// Part of the header of every page. Shows the running task, the party that the player waits for, or why the
/// player is idle. Also marks the running task's page in the navigation.
class TaskBanner : public ViewModel
{
    VIEW_MODEL(TaskBanner)
    WIDGET(banner) ///< value 1 while a task is running, otherwise 0
    WIDGET(task)
    WIDGET(note)     ///< The task's skill, or why the player is idle.
    WIDGET(openPage) ///< Opens the page of the task or the party.

public:
    explicit TaskBanner(ViewModel *parent);

private:
    void Refresh();
    void Show(std::string_view icon, std::string_view titleKey, std::string_view noteMarkup);
};

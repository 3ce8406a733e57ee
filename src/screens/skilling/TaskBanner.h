#pragma once

#include "ui/Screen.h"

/// What the player works on, for whom he waits, or that he rests and why. It stands in the header of every
/// page, where a fight or an event has its banner, and marks the running skill's entry in the navigation.
class TaskBanner : public Screen
{
    SCREEN(TaskBanner)
    WIDGET(banner) ///< its value is 1 while a task runs
    WIDGET(task)
    WIDGET(note) ///< why he rests
    WIDGET(back) ///< leads to the task, or to his party

public:
    explicit TaskBanner(Screen *parent);

private:
    void Refresh();
    void Show(std::string_view icon, std::string_view titleKey, std::string_view noteMarkup);
};

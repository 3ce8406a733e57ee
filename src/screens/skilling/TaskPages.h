#pragma once

#include "screens/skilling/ContentPageTasks.h"
#include "ui/navigation/NavigationManager.h"

/// Gives the task pages of the navigation their tiles when the table of tasks has arrived.
class TaskPages
{
public:
    explicit TaskPages(NavigationManager &navigation);

    /// A page and a tab for each kind of skilling task.
    void AddSkillingPages();
    /// Null for a type without a page.
    static ContentPageTasks *Find(TaskType type);
    /// Null for a task without a tile. Popups outlive the tiles, so they look one up at each use.
    static UITask *FindTile(TaskType type, int taskId);

private:
    void SetupTasks();

    NavigationManager &navigation;
    Subscription tables;
};

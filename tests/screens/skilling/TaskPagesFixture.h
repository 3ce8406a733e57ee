#pragma once

#include <gtest/gtest.h>

#include <deque>

#include "data/items/ItemDatabase.h"
#include "screens/skilling/MissingIngredientsPopup.h"
#include "screens/skilling/SkillingContentPage.h"
#include "screens/skilling/SkillingPopups.h"
#include "screens/skilling/TaskPages.h"
#include "tests/Texts.h"
#include "tests/state/SignedInPlayer.h"

/// A signed-in player and an empty navigation. Tests add the pages that they need.
class TaskPagesFixture : public testing::Test
{
protected:
    TaskPagesFixture()
    {
        UseEnglish();
        RegisterSkillingPopups(game.popups);
        navigation.SetActive(true);
    }

    /// Adds a page with the tasks of the sample data and opens it.
    SkillingContentPage &Open(TaskType type)
    {
        auto &page = navigation.AddPage<SkillingContentPage>(type);
        game.tasks.SetupTasks(TaskDatabase::Tasks);
        navigation.SelectTab(page.ContentType());
        return page;
    }

    /// Replaces all tasks of the game with `tasks`.
    void UseTasks(TaskType type, const std::vector<JobTask> &tasks)
    {
        TaskDatabase::TasksById table;
        for (const auto &task : tasks) {
            auto &stored = records.emplace_back(task);
            stored.TaskId = int(table.Size());
            table.Add(stored.TaskId, &stored);
        }
        game.tasks.SetupTasks({{type, table}});
    }

    template<class Tile = UITask>
    Tile &TileOf(const ContentPageTasks &page, std::string_view taskName)
    {
        for (const auto &[position, tile] : page.StoredUITasks)
            if (tile->Task.Name == taskName)
                return dynamic_cast<Tile &>(*tile);
        throw std::invalid_argument("No tile for " + std::string(taskName));
    }

    void Give(int itemId, int amount)
    {
        game.player.Inventory.AddItem(ItemDatabase::GetItem(itemId), amount, false);
        Clock::Step(0);
    }

    std::deque<JobTask> records;
    SignedInPlayer game;
    NavigationManager navigation{nullptr};
    TaskPages pages{navigation};
};

#pragma once

#include "screens/skilling/TaskPanel.h"
#include "ui/navigation/ContentPage.h"

/// Arranges the tiles of a page in a way of its own.
class ICustomTaskSetup
{
public:
    virtual ~ICustomTaskSetup() = default;
    virtual void Setup() = 0;
};

/// A page with a tile for each task of one type, sorted by level within each tab.
class ContentPageTasks : public ContentPage
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("made by the game")
    ROWS(TaskPanel, taskPanels) ///< one, or one for each tab

public:
    using Tasks = std::vector<const JobTask *>;

    const ::TaskType TaskType;
    /// The tiles by their position on the page, which need not be their task's id.
    OrderedMap<int, UITask *> StoredUITasks;

    /// It is the page of the same name as the type.
    ContentPageTasks(Screen *parent, ::TaskType type);

    /// From now on `SetupTasks` leaves the work to one of these.
    template<std::derived_from<ICustomTaskSetup> Setup>
    void UseCustomSetup()
    {
        customSetup = std::make_unique<Setup>(*this);
    }

    /// Replaces all tiles. A disabled task leaves its cell empty.
    virtual void SetupTasks(const Tasks &tasks);
    /// Replaces all tiles, with a tab for each group. A group's name is a text key.
    void SetupTasksWithMultipleDocuments(const OrderedMap<std::string, Tasks> &groups);

    /// Null when the task has no tile here.
    UITask *FindTile(int taskId) const;

protected:
    /// Adds the kind of tile that suits the task; null when the page knows none.
    virtual UITask *MakeTile(TaskPanel &panel, const JobTask &task);

private:
    void RemoveTiles();
    bool AddPanel(const Tasks &tasks);

    std::unique_ptr<ICustomTaskSetup> customSetup;
    int nextPosition = 0;
};

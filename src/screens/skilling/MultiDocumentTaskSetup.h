#pragma once

#include "screens/skilling/ContentPageTasks.h"

/// Creates a tab ("document") for each group of tasks. `IdentifiableType` is the name of a task's group. The
/// tabs have the order of the game data.
class MultiDocumentTaskSetup : public ICustomTaskSetup
{
public:
    explicit MultiDocumentTaskSetup(ContentPageTasks &page) : page(page) {}

    void Setup() override;

private:
    ContentPageTasks &page;
};

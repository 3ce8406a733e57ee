#include "tests/stories/Screenshot.h"
#include "tests/stories/debug/DebugStory.h"

SCREENSHOT(DebugStory, DebugToolsPopup, DebugLogsPanel, DebugMessage)
{
    Play(ann);
    Log::Warning("A warning from the story");
    OpenTools();
}

SCREENSHOT(DebugStory, DebugItemsPanel, DebugItemEntry, DebugNumber)
{
    Play(ann);
    OpenTools();
    OpenTab(Items);
}

SCREENSHOT(DebugStory, DebugSkillsPanel, DebugSkillEntry)
{
    Play(ann);
    OpenTools();
    OpenTab(Skills);
}

SCREENSHOT(DebugStory, DebugUpgradesPanel, DebugUpgradesEntry)
{
    Play(ann);
    OpenTools();
    OpenTab(Upgrades);
}

SCREENSHOT(DebugStory, DebugAccountPanel, DebugPvmStatEntry)
{
    Play(ann);
    OpenTools();
    OpenTab(Account);
    Synchronize();
}

SCREENSHOT(DebugStory, DebugQuestsPanel)
{
    Play(ann);
    OpenTools();
    OpenTab(Quests);
}

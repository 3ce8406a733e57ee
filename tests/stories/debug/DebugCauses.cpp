#include "tests/stories/Cause.h"
#include "tests/stories/debug/DebugStory.h"

CAUSE(DebugStory, DebugToolsPopup, DebugLogsPanel, DebugMessage)
{
    Play(ann);
    Log::Warning("A warning from the story");
    OpenTools();
}

CAUSE(DebugStory, DebugItemsPanel, DebugItemEntry, DebugNumber)
{
    Play(ann);
    OpenTools();
    OpenTab(Items);
}

CAUSE(DebugStory, DebugSkillsPanel, DebugSkillEntry)
{
    Play(ann);
    OpenTools();
    OpenTab(Skills);
}

CAUSE(DebugStory, DebugUpgradesPanel, DebugUpgradesEntry)
{
    Play(ann);
    OpenTools();
    OpenTab(Upgrades);
}

CAUSE(DebugStory, DebugAccountPanel, DebugPvmStatEntry)
{
    Play(ann);
    OpenTools();
    OpenTab(Account);
    Settle();
}

CAUSE(DebugStory, DebugQuestsPanel)
{
    Play(ann);
    OpenTools();
    OpenTab(Quests);
}

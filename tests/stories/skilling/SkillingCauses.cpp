#include "engine/GameTime.h"
#include "screens/skilling/LoginPopupLevelsGainedEntry.h"
#include "screens/skilling/SkillingContentPage.h"
#include "tests/SampleItems.h"
#include "tests/stories/Cause.h"

CAUSE(Story, MissingIngredientsPopup, ItemInfo)
{
    Play(AddPlayer("Ann"));
    Open(Content::Smelting);
    ActivePage<SkillingContentPage>().FindTile(0)->button.click();
}

CAUSE(Story, LoginPopup, LoginPopupSkill)
{
    auto &ann = AddPlayer("Ann");
    ann.AddItem(SampleItems::Stew, 100);
    ann.Task = {TaskType::Mining, 0, true};
    ann.LastSeen = GameTime::Now() - std::chrono::hours(1);
    Arrive(ann);
}

CAUSE(Story, LoginPopupLevelsGainedEntry)
{
    Play(AddPlayer("Ann"));
    Alone<LoginPopupLevelsGainedEntry>().SetupLevels(Skill::Magic, 1, 2);
}

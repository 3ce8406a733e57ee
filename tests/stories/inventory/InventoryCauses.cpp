#include "data/skilling/TaskDatabase.h"
#include "screens/inventory/EquipmentSkillBoostEntry.h"
#include "screens/inventory/LootInfoPopup.h"
#include "tests/stories/Cause.h"

CAUSE(Story, ShortHoverInfoPopup, EquipmentSkillBoostEntry)
{
    Play(AddPlayer("Ann"));
    auto &entry = game->stage.layers.Add<EquipmentSkillBoostEntry>();
    entry.Setup(Skill::Mining, 5);
    Tap(entry.boost);
}

CAUSE(Story, LootInfoPopup, LootInfoItem)
{
    Play(AddPlayer("Ann"));
    const auto &caravan = *TaskDatabase::FindTask(TaskType::Plundering, 2);
    LootInfoPopup::Open(caravan.Name, caravan.PlunderingLoot, 3);
}

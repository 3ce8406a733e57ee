#include "screens/inventory/EquipmentSkillBoostEntry.h"
#include "tests/stories/Cause.h"

CAUSE(Story, ShortHoverInfoPopup, EquipmentSkillBoostEntry)
{
    Play(AddPlayer("Ann"));
    auto &entry = game->stage.layers.Add<EquipmentSkillBoostEntry>();
    entry.Setup(Skill::Mining, 5);
    Tap(entry.boost);
}

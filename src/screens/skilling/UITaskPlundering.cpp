/*
 * Adds the chance of success and two popup buttons to the basic task tile. The constructor
 * connects the buttons once, and `UpdateText` sets their texts after the base class has set its
 * own.
 */
#include "screens/skilling/UITaskPlundering.h"

#include "base/NumberFormat.h"
#include "data/skilling/Plundering.h"
#include "engine/LocalizationManager.h"
#include "screens/inventory/LootInfoPopup.h"
#include "screens/skilling/PlunderingTaskInfoPopup.h"
#include "ui/popups/OpenPopup.h"

using LocalizationManager::GetLocalizedValue;

UITaskPlundering::UITaskPlundering(ViewModel *parent, ::TaskType type, const JobTask &task)
    : UITask(parent, type, task)
{
    WhileActive(lootButton.OnClick, [this] { LootInfoPopup::Open(Task.Name, Task.PlunderingLoot); });
    WhileActive(infoButton.OnClick, [] { Popups::Open<PlunderingTaskInfoPopup>(); });
}

void UITaskPlundering::UpdateText()
{
    UITask::UpdateText();
    const float chance = Plundering::CalculatePlunderingTaskSuccessChance(Task);
    successChance.SetText(
        GetLocalizedValue("plundering_chance_of_success_desc", NumberFormat::Grouped(double(chance), 1)));
    lootButton.SetText(GetLocalizedValue("plundering_loot"));
    infoButton.SetText(GetLocalizedValue("plundering_run"));
    infoButton.SetVisible(Running());
}

// Returns the enum names, not localized texts. The property is `CONSTANT`, so the list must not
// change during the tile's life; it depends only on `Task`, a reference that is fixed at
// construction.
QStringList UITaskPlundering::HelpfulSkills() const
{
    QStringList names;
    for (const auto &advantage : Task.SkillAdvantages)
        names.push_back(QString::fromStdString(EnumName(advantage.Skill)));
    return names;
}

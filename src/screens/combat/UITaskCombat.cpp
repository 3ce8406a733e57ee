#include "screens/combat/UITaskCombat.h"

#include "data/items/ItemDatabase.h"
#include "engine/LocalizationManager.h"
#include "screens/combat/MonsterTexts.h"
#include "state/combat/BossKeyManager.h"
#include "state/combat/CombatStateManager.h"
#include "state/combat/FightManager.h"
#include "ui/look/ItemAppearance.h"
#include "ui/text/Markup.h"

UITaskCombat::UITaskCombat(ViewModel *parent, ::TaskType type, const JobTask &task)
    : UITask(parent, type, task)
{
    MonsterTexts::ShowLevels(task, {&rigour, &strength, &defence, &health, &archery, &magic});
    gate.SetVisible(task.ItemIdRequired > 0);
    requirement.SetVisible(task.ItemIdRequired > 0);
    if (task.ItemIdRequired > 0) {
        gate.SetIcon("dungeon-gate");
        ItemAppearance::ShowIcon(key, ItemDatabase::GetItem(task.ItemIdRequired));
    }
    WhileActive(button.OnHover, [this](bool hovered) { ScaleGateAndKey(hovered); });
    // Updates the text when a fight ends, because a boss is then locked until the player uses another key.
    WhileActive(CombatStateManager::OnStateChanged, [this] { UpdateText(); });
    WhileActive(loot.OnClick, [this] { MonsterTexts::ShowLoot(Task); });
}

void UITaskCombat::OnClick() const
{
    if (MonsterTexts::ShowErrorIfNotAssigned(Task))
        return;
    if (BossKeyManager::Instance().IsLocked(Task))
        BossKeyManager::ConfirmKeyUse(Task);
    else
        FightManager::Instance().Setup(Task);
}

void UITaskCombat::UpdateText()
{
    const auto &rolledWeakness = BossKeyManager::Instance().KronosAttackStyleWeakness;
    const bool hasRolledWeakness =
        Task.TaskId == MonsterTexts::KronosTaskId && rolledWeakness != AttackStyle::None;
    button.SetText(LocalizationManager::GetLocalizedValue(Task.Name));
    lock.SetVisible(false);
    info.SetText(MonsterTexts::DescribeAttackSpeed(Task));
    weakness.SetText(
        MonsterTexts::DescribeWeakness(hasRolledWeakness ? rolledWeakness : Task.AttackStyleWeakness));
    if (Task.ItemIdRequired > 0)
        requirement.SetMarkup(
            BossKeyManager::Instance().IsLocked(Task)
                ? Markup::Localized("boss_access_requirement", {ItemDatabase::GetItem(Task.ItemIdRequired)})
                : Markup::Localized("boss_door_is_open"));
}

void UITaskCombat::ScaleGateAndKey(bool hovered)
{
    for (auto *part : {&gate, &key})
        part->SetScale(hovered ? 1.2 : 1, 0.2);
}

#include "screens/skilling/UITask.h"

#include "base/NumberFormat.h"
#include "base/NumericExtensions.h"
#include "base/Utf8.h"
#include "data/items/ItemDatabase.h"
#include "data/player/BoostManager.h"
#include "engine/LocalizationManager.h"
#include "screens/skilling/MissingIngredientsPopup.h"
#include "screens/skilling/SymbolEnchantmentCreationPopup.h"
#include "state/ActivityManager.h"
#include "state/account/AdsManager.h"
#include "state/clan/GuildManager.h"
#include "state/player/PlayerData.h"
#include "state/player/UpgradeManager.h"
#include "state/skilling/TaskManager.h"
#include "ui/look/ItemAppearance.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

using LocalizationManager::GetLocalizedValue;

namespace
{
/// Returns the time between two updates of the progress bar. Long tasks have fewer updates per second,
/// because each one renders a frame.
double ProgressUpdateSeconds(double cycleSeconds)
{
    constexpr double stepsPerCycle = 120;
    constexpr double minSeconds = 1.0 / 24;
    return std::max(minSeconds, cycleSeconds / stepsPerCycle);
}
} // namespace

UITask::UITask(ViewModel *parent, ::TaskType type, const JobTask &task)
    : ViewModel(parent), TaskType(type), Task(task), ItemReward(task.GetProduct())
{
    ShowIcon();
    progress.SetVisible(false);
    productInfo.SetVisible(ItemReward);
    hoverInfo.Setup(productInfo, &task);

    WhileActive(button.OnClick, [this] { OnPressed(); });
    for (auto *event : {&TaskManager::OnStartTask, &TaskManager::OnCancelTask})
        WhileActive(*event, [this] { ShowWhetherRunning(); });
    KeepFresh([this] { UpdateText(); }, TaskManager::OnStartTask, TaskManager::OnCancelTask,
              PlayerInventory::OnInventoryUpdated, PlayerSkills::OnExperienceChanged,
              PlayerEquipment::OnEquipItem, PlayerEquipment::OnUnequipItem,
              PlayerPotions::OnPotionEffectsModified, PlayerEnchantments::OnEnchantmentsChanged,
              UpgradeManager::OnUpgradePurchased, UpgradeManager::OnUpgradesCleared,
              GuildManager::OnGuildJoinedOrLeft, GuildManager::OnGuildDetailsChanged, AdsManager::OnChanged);
}

void UITask::OnHidden()
{
    bar.Stop();
    progress.SetValue(0);
}

void UITask::SendStartTaskRequest(int actionAfterQuest)
{
    if (hoverInfo.IsHovered() || Task.Skill == Skill::None ||
        ActivityManager::RejectIfPrevented(Activity::Task) || !Task.IsUnlocked())
        return;
    if (!Running() && ItemReward && !PlayerData::Instance().Inventory.CanAddItem(*ItemReward, 1, false))
        Popups::ShowError("inventory_full_task_start");
    else if (!Task.CanAfford(1))
        ShowMissingIngredients();
    else if (!Running() && Task.Skill == Skill::Smithing && Task.IsSymbolTask)
        OfferSymbolJewellery();
    else
        FinalizeTaskStartRequest(actionAfterQuest);
}

void UITask::FinalizeTaskStartRequest(int actionAfterQuest)
{
    // Captures values instead of `this`, because the tile may be destroyed while the dialog is open.
    const auto request = [type = TaskType, id = Task.TaskId, actionAfterQuest](bool consuming) {
        TaskManager::Instance().RequestTask(type, id, consuming, actionAfterQuest);
    };
    const auto &tasks = TaskManager::Instance();
    if (tasks.RunsOnServer(TaskType, Task.TaskId) || tasks.IsRequested(TaskType, Task.TaskId) ||
        !PlayerData::Instance().Inventory.TryGetBoostFromInventoryConsumable(Task.Skill)) {
        Log::Info("Not offering to use consumables");
        return request(false);
    }
    Popups::AskYesOrNo(
        "would_you_like_to_use_consumables", [request] { request(true); }, [request] { request(false); },
        "eat_while_working");
}

void UITask::ShowMissingIngredients() const
{
    const auto &player = PlayerFacts::Local();
    OrderedMap<const Item *, int> missing;
    for (const auto &cost : Task.Costs) {
        const auto &item = ItemDatabase::GetItem(cost.Item);
        if (!player.HasEnoughOfItem(item, cost.Amount, true, true) && !Task.IsPaidWithEquippedItem(cost))
            missing.Set(&item, int(cost.Amount - player.GetItemAmount(cost.Item)));
    }
    Popups::Open<MissingIngredientsPopup>(missing);
}

void UITask::OfferSymbolJewellery() const
{
    Popups::Ask("auto_loadout_cant_be_used_here",
                [task = &Task] { SymbolEnchantmentCreationPopup::Open(*task); }, {.actionKey = "craft"});
}

bool UITask::Running() const
{
    return TaskManager::Instance().IsActive(TaskType, Task.TaskId);
}

float UITask::GetTaskTimeWithModifiers() const
{
    return BoostManager::GetTaskTimeWithModifiers(Task);
}

void UITask::UpdateText()
{
    const auto level = std::to_string(Task.LevelRequirement);
    const bool locked = Task.Skill != Skill::None && !Task.IsUnlocked();
    button.SetText(GetLocalizedValue(Task.Name));
    button.SetInteractable(!locked);
    lock.SetText(GetLocalizedValue("task_unlocked_at_level", level));
    lock.SetVisible(locked);
    levelRequirement.SetText(GetLocalizedValue("level_requirement") + LocalizationManager::Colon() + level);
    info.SetText(DescribeCycle());
    if (ItemReward) {
        const auto amount = PlayerFacts::Local().GetItemAmount(ItemReward->ItemId);
        owned.SetText(GetLocalizedValue("quantity_short", NumericExtensions::ToKMB(amount)));
        productInfo.SetText(ItemReward->GetLocalizedName(false));
    }
}

std::string UITask::DescribeCycle() const
{
    const auto experience = WithOneDecimalAtMost(TaskManager::Instance().GetExperiencePerCompletion(Task));
    if (Task.BaseTime == 0)
        return experience + " XP, " + Utf8::Lowercase(GetLocalizedValue("no_processing_time"));
    return experience + " XP / " + WithOneDecimalAtMost(GetTaskTimeWithModifiers() / 1000) + " " +
           GetLocalizedValue("seconds");
}

std::string UITask::WithOneDecimalAtMost(float number)
{
    return NumberFormat::Plain(NumericExtensions::SafeRoundToOneDecimal(number));
}

void UITask::ShowIcon()
{
    if (Task.CustomIconId > 0)
        ItemAppearance::ShowIcon(icon, ItemDatabase::GetItem(Task.CustomIconId));
    else if (Task.EnemyHealth > 0)
        icon.SetIcon("Combat/" + Task.Name);
    else if (ItemReward)
        ItemAppearance::ShowIcon(icon, *ItemReward);
    else
        icon.SetIcon("Tasks/" + Task.Name);
}

void UITask::ShowWhetherRunning()
{
    bar.Stop();
    progress.SetValue(0);
    progress.SetVisible(Running());
    if (Running())
        bar.Start(MoveBar());
}

Routine<> UITask::MoveBar()
{
    for (;;) {
        const auto &tasks = TaskManager::Instance();
        progress.SetValue(tasks.GetCycleProgress());
        co_await Clock::Seconds(ProgressUpdateSeconds(tasks.GetCurrentTaskTime()));
    }
}

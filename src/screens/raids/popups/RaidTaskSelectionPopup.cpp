/*
 * Lets the player pick a task for an activity and records the choice in `RaidManager`'s
 * `TaskChoice`, which the entries also read to mark the chosen task. `Setup` stores the activity
 * first, because `Refresh` takes no argument and is run again whenever the vault or the players
 * change. Each refresh rebuilds the entries, so levels, owned amounts and the mark are current.
 * Clicking an entry toggles its choice and hides the popup.
 */
#include "screens/raids/popups/RaidTaskSelectionPopup.h"

#include "base/EnumKey.h"
#include "data/items/ItemDatabase.h"
#include "data/raids/RaidActivities.h"
#include "engine/LocalizationManager.h"
#include "state/raids/RaidManager.h"
#include "ui/look/ItemAppearance.h"
#include "ui/text/Markup.h"

using LocalizationManager::GetLocalizedValue;

RaidTaskSelectionEntry::RaidTaskSelectionEntry(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(button.OnClick, [this] { OnButtonPressed(); });
}

void RaidTaskSelectionEntry::Setup(TaskType activity, const JobTask &task)
{
    this->activity = activity;
    // Narrowed to the type that the choice uses. Task ids must stay below 256, since 256 would
    // become 0.
    taskId = std::uint8_t(task.TaskId);
    ItemAppearance::ShowIcon(button, *task.GetProduct());
    button.SetText(task.GetProduct()->GetLocalizedName(false));
    level.SetText(GetLocalizedValue("level") + ' ' + std::to_string(task.LevelRequirement));
    level.SetColor(task.IsUnlocked() ? "info" : "danger");
    const auto &manager = RaidManager::Instance();
    // Activity and id must both match, so the same id in another activity is not marked.
    chosen.SetVisible(manager.TaskChoice.Current() == RaidTaskChoice::Choice{activity, taskId});
    costs.Fill(RaidActivity::GetCosts(task), [&](CostRow &row, const ItemIdWithCost &cost) {
        row.ShowWithOwned(ItemDatabase::GetItem(cost.Item), cost.Amount,
                          manager.Running() ? manager.Running()->Vault.AmountOf(cost.Item) : 0);
    });
}

void RaidTaskSelectionEntry::OnButtonPressed()
{
    RaidManager::Instance().TaskChoice.Toggle({activity, taskId});
    // The cast is unchecked, so entries may only be created as children of a
    // `RaidTaskSelectionPopup`.
    static_cast<RaidTaskSelectionPopup &>(*ParentViewModel()).Hide();
}

RaidTaskSelectionPopup::RaidTaskSelectionPopup()
{
    KeepFresh([this] { Refresh(); }, RaidManager::OnVaultUpdated, RaidManager::OnPlayersChanged);
}

/// Opens the popup. If the activity has only one task, starts this task directly.
void RaidTaskSelectionPopup::Setup(TaskType activity)
{
    this->activity = activity;
    const auto choices = RaidActivity::GetTaskChoices(activity);
    // With a single task the popup is never shown. An empty list does not take this branch and
    // opens the popup without entries.
    if (choices.size() == 1) {
        RaidManager::Instance().TaskChoice.Toggle({activity, std::uint8_t(choices.front()->TaskId)});
        return Close();
    }
    Refresh();
    Show();
}

void RaidTaskSelectionPopup::Refresh()
{
    const auto choices = RaidActivity::GetTaskChoices(activity);
    title.SetText(GetLocalizedValue(EnumKey(RaidActivity::GetTaskType(activity))));
    SetupMilestoneInfo(choices);
    entries.Fill(choices, [this](RaidTaskSelectionEntry &entry, const JobTask *task) {
        entry.Setup(activity, *task);
    });
}

void RaidTaskSelectionPopup::SetupMilestoneInfo(const std::vector<const JobTask *> &choices)
{
    constexpr size_t tiers = 4;
    // The text needs four levels, so the size check also protects the loop below. Five foraging
    // tasks show the levels of the first four; three tasks hide the text.
    milestones.SetVisible(activity == TaskType::Foraging && choices.size() >= tiers);
    if (!milestones.IsVisible())
        return;
    Markup::Values levels;
    for (size_t i = 0; i < tiers; ++i)
        levels.emplace_back(choices[i]->LevelRequirement);
    milestones.SetMarkup(Markup::Localized("raid_task_selection_tier_info", levels));
}

/*
 * Lets the player start and stop the tasks of a skilling pet and shows their progress. A choice in
 * the dropdown leads to a question, then to a request, and the confirmation by the server closes
 * the dropdown. `Setup` stores the skill that the handlers and the progress routine read later.
 * The routine updates the bar while a task runs and ends with an idle text, so it has to be
 * started again for the next task.
 */
#include "screens/pets/EquipmentSelectedSkillPetInfo.h"

#include "base/NumberFormat.h"
#include "base/NumericExtensions.h"
#include "data/pets/PetDatabase.h"
#include "data/skilling/Plundering.h"
#include "engine/LocalizationManager.h"
#include "session/NetworkClient.h"
#include "state/pets/PetManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

using NumberFormat::Grouped;

namespace
{
// Has no check for a missing item, so the skill must have a base pet.
const Item &GetPet(Skill petSkill)
{
    return *PetDatabase::GetBasePetItemForSkill(petSkill);
}

std::string DescribeChance(const JobTask &task)
{
    return NumberFormat::Plain(NumericExtensions::SafeRoundToOneDecimal(
        PetManager::Instance().CalculatePlunderingTaskSuccessChance(task)));
}

void ExplainRunningTask(const JobTask &task)
{
    // Needs a cycle time above 0, which `OnInfoButtonPressed` checks. A cycle of 7000 ms takes 7
    // seconds and gives 514 whole cycles per hour, because the fraction is cut off.
    const float cycle = PetTasks::GetCycleTimeMs(task) / 1000;
    const int perHour = int(3600 / cycle);
    // The texts receive the values in this order: share, name, experience per hour, cycles per
    // hour. With 20 experience and 450 cycles the third value is 9000. It is multiplied as a
    // double, so that large numbers do not overflow an integer.
    Markup::Values values = {PetTasks::GetPlayerSharePercentage(task), Markup::Localized(task.Name),
                             Grouped(double(PetTasks::GetExperience(task)) * perHour), Grouped(perHour)};
    if (task.Skill == Skill::Plundering) {
        // Only the plundering text gets the success chance, as a fifth value.
        values.emplace_back(DescribeChance(task));
        Popups::ShowLocalized("skilling_pet_info_active_task_plundering", values);
    } else if (task.Skill == Skill::Enchanting) {
        Popups::ShowLocalized("skilling_pet_info_active_task_enchanting", values);
    } else {
        Popups::ShowLocalized(task.Costs.empty() ? "skilling_pet_info_active_task_no_costs"
                                                 : "skilling_pet_info_active_task_with_costs",
                              values);
    }
}

/// Explains what an idle pet can do. The text depends on the first task of its skill.
void ExplainIdlePet(Skill petSkill)
{
    const auto tasks = PetTasks::GetTasks(petSkill);
    // Comes before the check for tasks, because this text needs no values from a task.
    if (petSkill == Skill::Enchanting)
        return Popups::ShowLocalized("skilling_pet_info_enchanting");
    if (tasks.empty())
        return Log::Error("No task type found for skill: " + EnumName(petSkill));
    const auto &first = *tasks.front();
    if (petSkill == Skill::Plundering)
        return Popups::ShowLocalized("skilling_pet_info_plundering",
                                     {PetTasks::GetPlayerSharePercentage(first), DescribeChance(first)});
    Popups::ShowLocalized(first.Costs.empty() ? "skilling_pet_info_no_costs" : "skilling_pet_info_with_costs",
                          {PetTasks::GetPlayerSharePercentage(first)});
}
} // namespace

EquipmentSelectedSkillPetInfo::EquipmentSelectedSkillPetInfo(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(taskDropdown.OnItemSelected, [this](const JobTask &task) { OnPetTaskSelected(task); });
    WhileActive(info.OnClick, [this] { OnInfoButtonPressed(); });
    WhileActive(NetworkClient::OnPetStartTaskConfirmationReceived,
                [this](const auto &message) { OnPetStartTaskConfirmationReceived(message); });
    // Replaces the running routine, so that two of them do not write to the same bar. The restart
    // is also needed when an idle pet gets a task, because the routine has ended by then.
    KeepFresh([this] { CancelPreviousAndStart(ShowTaskProgress()); }, PetManager::OnStartTask,
              PetManager::OnCancelTask);
}

void EquipmentSelectedSkillPetInfo::Setup(Skill petSkill)
{
    this->petSkill = petSkill;
    summary.Setup(petSkill);
    taskDropdown.SetupDropdown(PetTasks::GetTasks(petSkill));
    // Shows the new pet at once, even if the routine has already ended for the previous one.
    // Nothing is started here while the panel is inactive; that case is left to `KeepFresh`.
    if (IsActive())
        CancelPreviousAndStart(ShowTaskProgress());
}

void EquipmentSelectedSkillPetInfo::OnPetTaskSelected(const JobTask &task) const
{
    // Compares addresses, so `task` must be the very object that the manager refers to, not a
    // copy.
    const bool isRunning = PetManager::Instance().ActiveTask == &task;
    const auto *reward = task.GetProduct();
    // Stopping a task needs no space, and neither does starting one without a product.
    if (!isRunning && reward && !PlayerData::Instance().Inventory.CanAddItem(*reward, 1))
        return Popups::ShowError("inventory_full_task_start");
    // This request starts a task, or stops it if it is running.
    const auto request = [skill = petSkill, taskId = task.TaskId] {
        // Uses copies of skill and task, because another pet may be selected while the question is
        // open. The id is narrowed to 8 bits, so it must lie between 0 and 255.
        NetworkClient::SendAndWait(StartPetTaskMessage{.Skill = skill, .TaskId = std::uint8_t(taskId)});
    };
    const auto &pet = GetPet(petSkill);
    if (isRunning)
        Popups::Ask("cancel_pet_task",
                    [request, &task] {
                        // Sends nothing if the task has ended since the click, because the request would
                        // start it again.
                        if (PetManager::Instance().ActiveTask == &task)
                            request();
                    },
                    {.actionKey = "call_pet_off"});
    else if (task.Costs.empty())
        Popups::Ask("pet_task_start_confirmation_no_costs", {pet, Markup::Localized(task.Name)}, request,
                    {.actionKey = "set_pet_to_work"});
    else
        Popups::Ask("pet_task_start_confirmation_costs", {pet, Markup::Localized(task.Name), pet}, request,
                    {.actionKey = "set_pet_to_work"});
}

/// Called when the server has started a pet's task. Warns if the inventory has little space for the task's
/// products. The message contains the skill, because the player may have selected another pet since the
/// request.
void EquipmentSelectedSkillPetInfo::OnPetStartTaskConfirmationReceived(const StartPetTaskMessage &message)
{
    const auto *task = PetManager::Instance().GetActiveTask(message.Skill);
    // Without an active task there is nothing to check the space for, and the dropdown stays as it
    // is.
    if (!task)
        return;
    taskDropdown.Hide();
    const int free = PlayerData::Instance().Inventory.GetFreeInventorySpace();
    // Plundering can bring several items, so the free space is compared with the count for this
    // task: 2 free slots for a count of 3 give a warning, 3 do not. Other tasks warn at one free
    // slot or none.
    if (message.Skill == Skill::Plundering) {
        if (free < Plundering::CountLootWithoutSlot(*task))
            Popups::ShowLocalized("missing_inventory_space_plundering");
    } else if (free <= 1) {
        Popups::ShowLocalized("task_start_low_inventory_space");
    }
}

void EquipmentSelectedSkillPetInfo::OnInfoButtonPressed() const
{
    const auto *task = PetManager::Instance().GetActiveTask(petSkill);
    // A task with a cycle time of 0 is explained like an idle pet, because the hourly values are
    // divided by that time.
    if (task && PetTasks::GetCycleTimeMs(*task) > 0)
        ExplainRunningTask(*task);
    else
        ExplainIdlePet(petSkill);
}

Routine<> EquipmentSelectedSkillPetInfo::ShowTaskProgress()
{
    constexpr double secondsBetweenSteps = 0.1;
    const auto &pets = PetManager::Instance();
    // Looks up the task again at every step, so the loop notices the end of a task by itself and
    // keeps no pointer across the wait.
    while (const auto *task = pets.GetActiveTask(petSkill)) {
        // The total is converted from milliseconds to seconds, so 8000 becomes 8.
        taskProgress.SetText(LocalizationManager::GetLocalizedValue(task->Name) +
                             LocalizationManager::Colon() + Grouped(pets.CurrentTaskTimer(), 1) + "/" +
                             NumberFormat::Plain(pets.GetActiveTaskTimeMs() / 1000));
        taskProgress.SetValue(pets.GetCycleProgress());
        co_await Clock::Seconds(secondsBetweenSteps);
    }
    // Also reached at once if the pet has no task. The bar is reset, because it would otherwise
    // keep the progress of the last step.
    taskProgress.SetMarkup(Markup::Localized("x_is_idle", {GetPet(petSkill)}));
    taskProgress.SetValue(0);
}

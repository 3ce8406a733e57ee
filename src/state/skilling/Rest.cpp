#include "state/skilling/Rest.h"

#include "engine/LocalizationManager.h"
#include "messages/AccountMessages.h"
#include "session/NetworkClient.h"
#include "state/Occupation.h"
#include "state/player/PlayerData.h"
#include "ui/text/Markup.h"

namespace
{
/// Nothing for a task that can go on.
std::string DescribeLack(const JobTask &task)
{
    if (const auto *missing = task.FindMissing(1))
        return Markup::Localized("out_of", {LocalizationManager::GetLocalizedWord(missing->Name)});
    const auto *product = task.GetProduct();
    if (product && !PlayerData::Instance().Inventory.CanAddItem(*product, 1))
        return Markup::Localized("no_room_left");
    return {};
}
} // namespace

Rest::Rest()
{
    Follow(PlayerData::OnLoginDataInitialized, [this] { NoteTaskOfLogin(); });
    Follow(PlayerData::OnLoginDataReloaded, [this] { NoteTaskOfLogin(); });
    Follow(TaskManager::OnStartTask, [this] { last = TaskManager::Instance().ActiveTask; });
    Follow(TaskManager::OnCancelTask, [this](const JobTask &task) {
        if (DescribeLack(task).empty())
            last.reset();
    });
    Follow(Occupation::OnChanged, [this] {
        if (IsTakenOver())
            last.reset();
    });
}

const RunningTask *Rest::StoppedTask() const
{
    return last && !TaskManager::Instance().ActiveTask ? &*last : nullptr;
}

std::string Rest::Describe() const
{
    const auto *stopped = StoppedTask();
    return stopped ? DescribeLack(*stopped->Task) : "";
}

bool Rest::IsTakenOver()
{
    const auto current = Occupation::Current();
    return current && *current != Activity::Task && *current < Activity::MonsterLobby;
}

/// The server also names a task that has ended meanwhile.
void Rest::NoteTaskOfLogin()
{
    const auto &tasks = TaskManager::Instance();
    if (tasks.ActiveTask)
        return;
    last.reset();
    const auto &away = NetworkClient::SessionLoginData->SkillingOfflineProgress;
    if (!away)
        return;
    if (const auto *task = tasks.FindTask(away->TaskTypeToContinue, away->TaskIdToContinue))
        last = RunningTask{.TaskType = away->TaskTypeToContinue, .Task = task};
}

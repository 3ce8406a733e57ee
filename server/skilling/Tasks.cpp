#include "server/skilling/Tasks.h"

#include "data/player/BoostManager.h"
#include "data/skilling/Plundering.h"
#include "data/skilling/TaskDatabase.h"
#include "engine/Clock.h"
#include "engine/GameTime.h"
#include "messages/TaskMessages.h"
#include "server/loadouts/LoadoutRequests.h"
#include "server/skilling/OfflineProgress.h"
#include "server/skilling/TaskCycles.h"

namespace
{
/// Returns whether the task is done in cycles. Fights and tasks that are completed immediately are handled
/// elsewhere.
bool IsSkillingTask(const JobTask &task)
{
    return !task.Disabled && task.BaseTime > 0 && !task.IsCombatTask();
}

std::optional<ErrorType> FindStartError(const Player &player, TaskType type, int taskId)
{
    const auto *task = TaskDatabase::FindTask(type, taskId);
    if (!task || !IsSkillingTask(*task) || !task->IsUnlocked(player) || !TaskCycles::CanPayFor(player, *task))
        return ErrorType::GenericFailure;
    if (!TaskCycles::HasRoomFor(player, *task))
        return ErrorType::InventoryTooFull;
    return std::nullopt;
}

bool IsDoing(const Player &player, const PlayerTask &task)
{
    return player.Task && player.Task->TaskType == task.TaskType && player.Task->TaskId == task.TaskId;
}
} // namespace

Tasks::Tasks(GameServer &gameServer, SignIn &signIn, OfflineCatchUp &offlineCatchUp, Random &random)
    : gameServer(gameServer), random(random)
{
    gameServer.Handle<StartTaskMessage>([this](auto &session, const auto &request) {
        Start(session, {TaskType(request.TaskType), request.TaskId, request.UseInventoryConsumables});
    });
    subscriptions.Subscribe(offlineCatchUp.OnCatchUp, std::bind_front(&Tasks::CatchUp, this));
    subscriptions.Subscribe(signIn.OnSigningIn, std::bind_front(&Tasks::ResumeAfterSignIn, this));
    subscriptions.Subscribe(signIn.OnSignedIn, [this](Player &player) {
        if (switchedOffline.erase(&player) > 0 && player.Task)
            EquipLoadoutAutomatically(this->gameServer, player, player.Task->TaskType);
    });
    subscriptions.Subscribe(gameServer.OnActivityStarted, [this](Player &player) {
        running.erase(&player);
        player.Task.reset();
    });
    subscriptions.Subscribe(gameServer.OnSignedOut, [this](Player &player) { running.erase(&player); });
}

bool Tasks::Start(GameServer::Session &session, PlayerTask task)
{
    auto &player = *session.Player;
    if (const auto reason = FindStartError(player, task.TaskType, task.TaskId)) {
        gameServer.Send(session, ErrorMessage{.Error = *reason});
        return false;
    }
    // Keeps using consumables if the player starts the running task again, because the client does not ask
    // about them a second time.
    if (IsDoing(player, task))
        task.UseInventoryConsumables |= player.Task->UseInventoryConsumables;
    // Equips the loadout first, so that its bonuses already apply to the first cycle.
    EquipLoadoutFor(gameServer, session, task.TaskType);
    Begin(player, task);
    return true;
}

bool Tasks::Change(Player &player, const PlayerTask &task)
{
    if (FindStartError(player, task.TaskType, task.TaskId))
        return false;
    EquipLoadoutAutomatically(gameServer, player, task.TaskType);
    Begin(player, task);
    return true;
}

void Tasks::ResumePrevious(Player &player, const PlayerTask &previous)
{
    if (!Change(player, previous))
        Begin(player, previous); // ends it immediately, and notifies the client
}

void Tasks::Stop(Player &player)
{
    gameServer.OnActivityStarted(player); // ends the task without starting another activity
    gameServer.Notify(player, ActiveTaskCancelledMessage());
}

void Tasks::Begin(Player &player, const PlayerTask &task)
{
    // Keeps the player's plan for after a quest if the player starts the same task again. `OnActivityStarted`
    // would clear the plan.
    auto plan = IsDoing(player, task) ? player.Quests.Run : std::nullopt;
    gameServer.OnActivityStarted(player);
    player.Quests.Run = std::move(plan);
    if (player.EndedFight && !player.EndedFight->InGroup) // the player has confirmed its loss
        player.EndedFight.reset();
    player.Task = task;
    gameServer.Notify(player, TaskStartedMessage{.TaskType = int(task.TaskType), .TaskId = task.TaskId});
    if (gameServer.IsSignedIn(player)) // otherwise `CatchUp` continues it
        Run(player);
}

void Tasks::Continue(Player &player)
{
    if (player.Task && gameServer.Find(player))
        Run(player);
}

void Tasks::CatchUp(Player &player, double seconds, LoginDataMessage &snapshot)
{
    if (!TaskCycles::FindActiveTask(player) || player.IsInTutorial())
        return;
    const auto playerBefore = player;
    std::chrono::duration<double> elapsed{};
    // Sets `GameTime` to the point in the offline time at which the action takes place, so that potions and
    // daily quests end at the right time.
    const auto atElapsedTime = [&](const std::function<void()> &action) {
        GameTime::RunAsOf(playerBefore.LastSeen + std::chrono::duration_cast<TimeSpan>(elapsed), action);
    };
    while (const auto *task = TaskCycles::FindActiveTask(player)) {
        atElapsedTime([&] { elapsed += std::chrono::duration<double>(CycleSeconds(player, *task)); });
        if (elapsed.count() > seconds)
            break;
        atElapsedTime([&] { Complete(player, *task); });
    }
    ReportOfflineProgress(playerBefore, player, snapshot);
    if (player.Task && !IsDoing(playerBefore, *player.Task))
        switchedOffline.insert(&player);
}

void Tasks::ResumeAfterSignIn(Player &player, LoginDataMessage &snapshot)
{
    running.erase(&player); // the player may have signed in on another device
    auto &report = snapshot.SkillingOfflineProgress;
    const bool canContinue = report && TaskCycles::FindActiveTask(player);
    // Notifies the client of the task, even if the task cannot continue. The client then shows which
    // materials are missing, or that the inventory is full.
    if (report && player.Task) {
        report->TaskTypeToContinue = player.Task->TaskType;
        report->TaskIdToContinue = std::uint8_t(player.Task->TaskId);
    }
    if (!canContinue)
        return player.Task.reset();
    snapshot.UseInventoryConsumables = player.Task->UseInventoryConsumables;
    Run(player);
}

void Tasks::Run(Player &player)
{
    running[&player].Start(RunCycles(player));
}

Routine<> Tasks::RunCycles(Player &player)
{
    while (const auto *task = TaskCycles::FindActiveTask(player)) {
        player.LastSeen = GameTime::Now(); // otherwise the last cycle could count again as offline progress
        co_await Clock::Seconds(CycleSeconds(player, *task));
        if (!TaskCycles::FindActiveTask(player))
            break;
        Complete(player, *task);
        if (player.IsInTutorial()) // the client expects only one cycle
            player.Task.reset();
    }
    if (std::exchange(player.Task, std::nullopt))
        gameServer.Notify(player, ActiveTaskCancelledMessage());
}

void Tasks::Complete(Player &player, const JobTask &task)
{
    if (task.Skill == Skill::Plundering)
        return Plunder(player, task);
    auto completion = TaskCycles::NextCompletion(player, task);
    TaskRolls::Roll(completion, player, random);
    if (FixedUpgradeEffect != TaskUpgradeInteraction::None)
        completion.UpgradeInteraction = FixedUpgradeEffect;
    if (FixedPotionEffect != TaskPotionInteraction::None)
        completion.PotionInteraction = FixedPotionEffect;
    Apply(player, completion);
    gameServer.Notify(player,
                      CompleteTaskMessage{.TaskType = std::uint8_t(player.Task->TaskType),
                                          .TaskId = std::uint8_t(task.TaskId),
                                          .ItemAmount = completion.ItemAmount,
                                          .UpgradeInteraction = std::uint8_t(completion.UpgradeInteraction),
                                          .PotionInteraction = std::uint8_t(completion.PotionInteraction)});
    OnCycleApplied(player, task);
}

void Tasks::Plunder(Player &player, const JobTask &task)
{
    const float chance = Plundering::CalculatePlunderingTaskSuccessChance(task, player);
    const auto outcome = PlunderOutcome ? *PlunderOutcome : TaskRolls::RollPlunder(task, chance, random);
    if (!outcome.Succeeds)
        return gameServer.Notify(player, FailPlunderTaskMessage());
    Apply(player, TaskCycles::NextCompletion(player, task));
    CompletePlunderTaskMessage message{.TaskId = task.TaskId, .ReceivedItemId = EnemyLoot::Nothing};
    if (outcome.ItemId != EnemyLoot::Nothing && player.AddItem(outcome.ItemId, outcome.ItemAmount)) {
        message.ReceivedItemId = outcome.ItemId;
        message.ReceivedItemAmount = outcome.ItemAmount;
    }
    gameServer.Notify(player, message);
    OnCycleApplied(player, task);
}

void Tasks::Apply(Player &player, const TaskCompletion &completion)
{
    OnCycleFinished(player, completion);
    TaskCycles::Apply(player, completion);
}

double Tasks::CycleSeconds(const Player &player, const JobTask &task) const
{
    return double(BoostManager::GetTaskTimeWithModifiers(task, player)) / 1000 / Speed;
}

#include "server/quests/Quests.h"

#include <algorithm>

#include "data/quests/QuestDatabase.h"
#include "data/quests/QuestRules.h"
#include "data/skilling/TaskDatabase.h"
#include "engine/GameTime.h"
#include "messages/DebugMessages.h"
#include "server/loadouts/LoadoutRequests.h"
#include "server/quests/QuestGenerator.h"
#include "server/quests/QuestRewards.h"
#include "server/skilling/TaskCycles.h"

namespace
{
constexpr std::array Periods = {QuestPeriodType::Daily, QuestPeriodType::Weekly};

/// Returns whether the player has quests to do or rewards to claim. Also true if the current quests have not
/// been created yet.
bool HasUnclaimedQuests(const Player &player)
{
    return std::ranges::any_of(Periods, [&](QuestPeriodType period) {
        const auto *list = player.Quests.Lists.Find(period);
        return !list || std::ranges::any_of(list->Quests, [](const NetworkQuestEntry &quest) {
            return quest.QuestState != QuestState::CompletedRewardClaimed;
        });
    });
}

std::vector<QuestFilter> GetFilters(const JobTask &monster, const PlayerHit &kill)
{
    std::vector filters = {QuestFilters::RequiresKill(monster.TaskId)};
    if (kill.KillsAtOnce(monster))
        filters.push_back(QuestFilters::RequiresKillInSingleHit(monster.TaskId));
    for (const auto &drop : {kill.Loot, kill.ExtraLoot})
        if (drop)
            filters.push_back(QuestFilters::RequiresDrop(drop->ItemId));
    return filters;
}

/// Returns as many quests as the client's window can show: first those in progress, then those with unclaimed
/// rewards. The client gets the remaining quests when the player has claimed some of the rewards.
std::vector<NetworkQuestEntry> GetShownQuests(const QuestList &list, QuestPeriodType period)
{
    auto quests = list.Quests;
    std::ranges::stable_sort(quests, {}, &NetworkQuestEntry::QuestState);
    quests.resize(std::min(quests.size(), QuestRules::GetMaxQuestsShown(period)));
    return quests;
}

/// Marks all finished quests as completed, and returns a message for each newly completed quest.
std::vector<QuestCompletedMessage> MarkCompleted(QuestRecords &records)
{
    std::vector<QuestCompletedMessage> completed;
    for (auto &[period, list] : records.Lists.ByPeriod)
        for (auto &quest : list.Quests) {
            if (quest.QuestState != QuestState::InProgress || !quest.IsCompleted())
                continue;
            quest.QuestState = QuestState::CompletedRewardNotClaimed;
            completed.push_back({.QuestType = quest.QuestType, .QuestPeriodType = period});
            if (const auto *info = QuestDatabase::TryLoadQuestByType(quest.QuestType);
                info && info->CanOnlyBeCompletedOnce)
                records.DoneForGood.push_back(quest.QuestType);
        }
    return completed;
}

/// Returns a `PlanAfterQuest` that resumes the player's current activity after a quest. If that activity is
/// the task of another quest, resumes the activity from before that quest. Resumes a group's fight, alone,
/// only if the player has chosen to return to it, because the monster may be too strong for one player.
PlanAfterQuest FindActivityToResume(const Player &player, QuestPlayerAction choice)
{
    const auto &[plan, task, fight] = std::tie(player.Quests.Run, player.Task, player.Fight);
    if (task && plan && plan->Action != QuestPlayerAction::None) // without a task, the player is idle
        return *plan;
    if (task)
        return {{}, task->TaskType, task->TaskId, task->UseInventoryConsumables};
    const bool returnsToFight =
        fight && (!fight->InGroup || choice == QuestPlayerAction::ReturnToTaskAfterCompletion);
    if (returnsToFight && Fights::CanResume(player, fight->TaskId))
        return {{}, TaskType::Combat, fight->TaskId, false, player.GetEquippedItemIds()};
    return {};
}

const JobTask &GetCurrentTask(const Player &player)
{
    return TaskDatabase::GetTask(player.Task->TaskType, player.Task->TaskId);
}

bool UsesConsumablesFor(const JobTask &next, const Player &player, const PlanAfterQuest &plan)
{
    return QuestRules::UsesConsumablesFor(
        next, {TaskDatabase::FindTask(plan.OriginalTaskType, plan.OriginalTaskId), plan.AteThere},
        {&GetCurrentTask(player), player.Task->UseInventoryConsumables});
}
} // namespace

Quests::Quests(GameServer &gameServer, SignIn &signIn, Tasks &tasks, Fights &fights, Market &market,
               Parties &parties, Random &random)
    : gameServer(gameServer), tasks(tasks), fights(fights), parties(parties), random(random)
{
    AddRequestHandlers();
    subscriptions.Subscribe(tasks.OnCycleApplied, std::bind_front(&Quests::OnTaskCompleted, this));
    SubscribeToFights();
    subscriptions.Subscribe(market.OnItemListed, [this](Player &player) {
        Count(player, QuestFilters::OfType(QuestType::ListItem));
    });
    subscriptions.Subscribe(market.OnTraded, [this](Player &buyer, Player &seller, std::int64_t price,
                                                    std::int64_t sellersTotal) {
        Count(buyer, QuestFilters::OfType(QuestType::PurchaseItemFromPlayer));
        // An offer may be sold in parts. Counts it once, when its total exceeds 1000 gold.
        if (sellersTotal > 1000 && sellersTotal - price <= 1000)
            Count(seller, QuestFilters::OfType(QuestType::SellItemOverThousandGold));
    });
    subscriptions.Subscribe(gameServer.OnActivityStarted, [](Player &player) { player.Quests.Run.reset(); });
    subscriptions.Subscribe(signIn.OnSigningIn, [](Player &player, LoginDataMessage &snapshot) {
        snapshot.ShouldShowQuestsNotification = !player.IsBot() && HasUnclaimedQuests(player);
        if (player.Quests.Run) // the client is not notified of it after a sign-in, and assumes false
            player.Quests.Run->AteThere = false;
    });
    subscriptions.Subscribe(signIn.OnSignedIn, [this](Player &player) {
        // Sends the quests if there are rewards to claim. Also sends them while the player does the task of a
        // quest: the client needs the quest to calculate how long the task continues.
        if (player.Quests.Run || player.Quests.Lists.CountRewards() > 0)
            SendLists(player);
    });
}

void Quests::AddRequestHandlers()
{
    gameServer.Handle<RequestQuestsMessage>(
        [this](auto &session, const auto &) { SendLists(*session.Player); });
    gameServer.Handle<StartQuestMessage>(std::bind_front(&Quests::StartTask, this));
    gameServer.Handle<ClaimQuestRewardMessage>(std::bind_front(&Quests::Claim, this));
    gameServer.Handle<RequestQuestRerollMessage>(std::bind_front(&Quests::Reroll, this));
    gameServer.Handle<DebugRegeneratDailiesMessage>([this](auto &session, const auto &) {
        session.Player->Quests.Lists.ByPeriod.Remove(QuestPeriodType::Daily);
        SendLists(*session.Player);
    });
    gameServer.Handle<DebugResetRerollsMessage>([this](auto &session, const auto &) {
        for (auto &[period, list] : ListsOf(*session.Player).ByPeriod)
            list.AvailableRerolls = QuestGenerator::CountRerolls(period);
        SendLists(*session.Player);
    });
}

void Quests::SubscribeToFights()
{
    subscriptions.Subscribe(fights.OnKill, [this](Player &player, const JobTask &monster, const auto &kill) {
        for (const auto &filter : GetFilters(monster, kill))
            Count(player, filter);
    });
    subscriptions.Subscribe(fights.OnStyleChanged, [this](Player &player) {
        Count(player, QuestFilters::OfType(QuestType::ChangeCombatStyle));
    });
}

/// Counts an action for the player's quests. Does not create the quests of a new day while the player is
/// offline. They would replace the old quests, for which the offline progress still has to be counted at the
/// next sign-in.
bool Quests::Count(Player &player, const QuestFilter &filter, int times)
{
    if (player.IsBot())
        return false;
    auto &lists = gameServer.Find(player) ? ListsOf(player) : player.Quests.Lists;
    return lists.AddProgress(filter, times) && NotifyOfCompleted(player);
}

QuestLists &Quests::ListsOf(Player &player)
{
    auto &lists = player.Quests.Lists;
    for (const auto period : Periods)
        if (!lists.Find(period))
            lists.ByPeriod.Set(period, QuestGenerator::GenerateList(player, period, random));
    return lists;
}

void Quests::Put(Player &player, QuestPeriodType period, const QuestEntryInfo &quest,
                 std::optional<int> count)
{
    auto &quests = ListsOf(player).Find(period)->Quests;
    std::erase_if(quests, [&](const NetworkQuestEntry &entry) { return entry.QuestType == quest.QuestType; });
    quests.push_back(QuestGenerator::Begin(quest, period, random));
    if (count)
        quests.back().RequiredCompletions = *count;
    SendLists(player);
}

bool Quests::Complete(Player &player, QuestType quest)
{
    for (auto &[period, list] : ListsOf(player).ByPeriod)
        if (auto *entry = list.Find(quest); entry && entry->QuestState == QuestState::InProgress)
            entry->Completions = std::max(entry->Completions, entry->RequiredCompletions);
    return NotifyOfCompleted(player);
}

bool Quests::NotifyOfCompleted(Player &player)
{
    const auto completed = MarkCompleted(player.Quests);
    for (const auto &message : completed)
        gameServer.Notify(player, message);
    return !completed.empty();
}

void Quests::SendLists(Player &player)
{
    auto &lists = ListsOf(player);
    // Corrects the end of a list that was created while the computer's clock was ahead. The list would
    // otherwise last too long.
    for (auto &[period, list] : lists.ByPeriod)
        list.End = std::min(list.End, QuestRules::GetNextReset(period, GameTime::Now()));
    const auto &daily = *lists.Find(QuestPeriodType::Daily), &weekly = *lists.Find(QuestPeriodType::Weekly);
    const auto plan = player.Quests.Run.value_or(PlanAfterQuest());
    gameServer.Notify(player,
                      ReceiveQuestsMessage{.DailyQuests = GetShownQuests(daily, QuestPeriodType::Daily),
                                           .WeeklyQuests = GetShownQuests(weekly, QuestPeriodType::Weekly),
                                           .AvailableDailyRerolls = std::uint8_t(daily.AvailableRerolls),
                                           .AvailableWeeklyRerolls = std::uint8_t(weekly.AvailableRerolls),
                                           .QuestPlayerAction = std::uint8_t(plan.Action),
                                           .OriginalTaskType = std::uint8_t(plan.OriginalTaskType),
                                           .OriginalTaskId = std::uint8_t(plan.OriginalTaskId)});
}

void Quests::StartTask(GameServer::Session &session, const StartQuestMessage &request)
{
    auto &player = *session.Player;
    const auto choice = QuestPlayerAction(request.QuestActionIndex);
    auto plan = FindActivityToResume(player, choice);
    plan.Action = choice;
    if (!tasks.Start(session, {TaskType(request.TaskType), request.TaskId, request.UseInventoryConsumables}))
        return;
    player.Quests.Run = plan;
    SendLists(player); // they also contain the activity to resume
}

void Quests::OnTaskCompleted(Player &player, const JobTask &task)
{
    Count(player, QuestFilters::RequiresTask(player.Task->TaskType, task.TaskId));
    if (!player.Quests.Run)
        return;
    const auto openTasks = ListsOf(player).GetTasksToDo();
    // The quest is over if it is completed or if its day has ended.
    const bool isOver = std::ranges::find(openTasks, &task, &QuestTask::Task) == openTasks.end();
    if (isOver || !TaskCycles::CanPayFor(player, task))
        DoChosenAction(player, openTasks);
}

/// Called when the task of a quest is done or has run out of materials. Continues with the next quest or
/// resumes the earlier activity, as the player has chosen when starting the task. Skips quests for which
/// materials are missing, because the player could otherwise be idle for the rest of the night.
void Quests::DoChosenAction(Player &player, const std::vector<QuestTask> &openTasks)
{
    auto plan = *std::exchange(player.Quests.Run, std::nullopt);
    const auto previous = *player.Task;
    const bool canReturn = plan.OriginalTaskType == TaskType::None && GetCurrentTask(player).Costs.empty();
    const auto startsNext = [&](const QuestTask &next) {
        return next.Task->CanAfford(next.Left, player) &&
               tasks.Change(player,
                            {next.TaskType, next.Task->TaskId, UsesConsumablesFor(*next.Task, player, plan)});
    };
    if (plan.Action == QuestPlayerAction::AutoComplete && std::ranges::any_of(openTasks, startsNext)) {
        // The remaining quests use up materials, so the player would be idle after the last one. Plans to
        // return to the previous task instead.
        if (canReturn && !openTasks.back().Task->Costs.empty()) {
            plan.OriginalTaskType = previous.TaskType;
            plan.OriginalTaskId = previous.TaskId;
        }
        player.Quests.Run = plan;
        // Shows the client that the next quest has begun. Its task may be the one from before the quests.
        SendLists(player);
    } else if (plan.Action != QuestPlayerAction::None) {
        ResumeActivity(player, plan);
    }
}

/// Resumes the activity from before the quests. Does not resume a fight if the player has joined a party, or
/// if the earlier equipment cannot be restored. The player then continues the quest's task or becomes idle.
void Quests::ResumeActivity(Player &player, const PlanAfterQuest &plan)
{
    const auto &[action, type, taskId, usedConsumables, equipmentBefore] = plan;
    const bool wasFighting = type == TaskType::Combat;
    const bool canResumeFight =
        wasFighting && Fights::CanResume(player, taskId) && !parties.FindByPlayer(player);
    // A task without materials ends by itself, and the client then shows what is missing.
    const bool endsByItself = !TaskCycles::CanPayFor(player, GetCurrentTask(player));
    if (canResumeFight && RestoreEquipment(gameServer, player, equipmentBefore))
        fights.ResumePrevious(player, taskId);
    else if (!wasFighting && type != TaskType::None)
        tasks.ResumePrevious(player, {type, taskId, usedConsumables});
    else if (!endsByItself &&
             QuestRules::BecomesIdleAfter(canResumeFight ? QuestPlayerAction::AutoComplete : action,
                                          GetCurrentTask(player)))
        tasks.Stop(player);
    else
        SendLists(player); // no other message shows that the player's choice was followed
}

void Quests::Claim(GameServer::Session &session, const ClaimQuestRewardMessage &request)
{
    auto &player = *session.Player;
    auto *list = ListsOf(player).Find(request.Period);
    auto *entry = list ? list->Find(request.QuestType) : nullptr;
    const auto *quest = QuestDatabase::TryLoadQuestByType(request.QuestType);
    if (!entry || !quest || entry->QuestState != QuestState::CompletedRewardNotClaimed)
        return gameServer.Send(session, ErrorMessage{.Error = ErrorType::GenericFailure});
    const auto reward = QuestRewards::Roll(*quest, request.Period, player, random, BringsPet);
    if (!QuestRewards::HasRoomFor(player, reward))
        return gameServer.Send(session, ErrorMessage{.Error = ErrorType::InventoryTooFull});
    QuestRewards::Give(player, reward);
    entry->QuestState = QuestState::CompletedRewardClaimed;
    gameServer.Notify(player, reward);
    if (GetShownQuests(*list, request.Period).size() < list->Quests.size())
        SendLists(player);
}

void Quests::Reroll(GameServer::Session &session, const RequestQuestRerollMessage &request)
{
    auto &player = *session.Player;
    const auto type = QuestType(request.QuestType);
    auto *list = ListsOf(player).Find(request.Period);
    const auto *oldQuest = list && list->AvailableRerolls > 0 ? list->Find(type) : nullptr;
    const auto newQuest = oldQuest && oldQuest->QuestState == QuestState::InProgress
                              ? QuestGenerator::GenerateQuest(player, request.Period, *list, random)
                              : std::nullopt;
    if (!newQuest)
        return gameServer.Send(session, ErrorMessage{.Error = ErrorType::GenericFailure});
    --list->AvailableRerolls;
    std::erase_if(list->Quests, [&](const NetworkQuestEntry &entry) { return entry.QuestType == type; });
    list->Quests.push_back(*newQuest);
    gameServer.Send(session, ResponseQuestRerollMessage{.Period = request.Period,
                                                        .OldQuestType = request.QuestType,
                                                        .NewQuest = *newQuest});
}

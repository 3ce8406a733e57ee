#include "server/raids/RaidBotTasks.h"

#include <algorithm>

#include "data/items/ItemDatabase.h"

namespace
{
enum { Bar = 3, Plank = 5, Meal = 7, Helm = 15, Cuirass = 38, Greaves = 39, Ammunition = 260 };
/// Draughts that defend the citadel, each against another type of enemy.
enum { MightDraught = 728, HawkDraught = 732, NightDraught = 736 };

struct BotTask {
    TaskType Activity = {};
    int TaskId = 0;
};

/// An item that the party needs.
struct Need {
    int ItemId = 0;
    double AvailableShare = 0; ///< available amount, divided by the needed amount
};

/// Returns how many of the item the party has, in the vault and as equipment.
std::int64_t Count(const RaidRun &run, int itemId)
{
    return run.Vault().AmountOf(itemId) + std::ranges::count_if(run.Party(), [&](const auto &member) {
               return member->Equipment.Contains(itemId);
           });
}

std::vector<Need> FindNeeds(const RaidRun &run)
{
    if (const auto &fortress = run.Fortress()) {
        const auto &level = run.Level();
        const auto defence = [&](RaidCitadelEnemyType type) {
            return double(fortress->DefenceAgainst(type)) / std::max(1, fortress->MaxDefenceAgainst(type));
        };
        // The draughts come last, because gathering their herbs takes the longest.
        return {{Ammunition, double(fortress->Offence()) / std::max(1, level.MaxFortressOffencePoints)},
                {Plank, double(fortress->Health()) / std::max(1, level.MaxFortressHealth)},
                {MightDraught, defence(RaidCitadelEnemyType::Melee)},
                {NightDraught, defence(RaidCitadelEnemyType::Magic)},
                {HawkDraught, defence(RaidCitadelEnemyType::Archery)}};
    }

    const auto perMember = [&](int itemId, double amountPerMember) {
        return Need{itemId, double(Count(run, itemId)) / amountPerMember / double(run.Party().size())};
    };
    std::vector needs = {perMember(Meal, 10), perMember(Ammunition, 60), perMember(Cuirass, 1),
                         perMember(Helm, 1), perMember(Greaves, 1)};
    std::ranges::stable_sort(needs, {}, &Need::AvailableShare);
    return needs;
}

std::vector<const JobTask *> FindTasks(const RaidActivity &activity)
{
    if (activity.HasTaskChoice || activity.TaskType == TaskType::Foraging)
        return RaidActivity::GetTaskChoices(activity.TaskType);
    return {RaidActivity::FindTask(activity.TaskType, 0)};
}

/// Returns the task that makes the item or, if materials are missing, one that leads to the first missing
/// material.
std::optional<BotTask> FindTaskLeadingTo(const RaidRun &run, const Player &player, int itemId,
                                         int maxSteps = 4)
{
    if (itemId == Bar)
        return BotTask{TaskType::Mining};
    for (const auto &activity : RaidActivity::Of(run.Level().RaidType))
        for (const auto *task : FindTasks(activity)) {
            if (!task || task->ItemReward != itemId || !task->IsUnlocked(player))
                continue;
            if (run.FindTaskFor(player, activity.TaskType, task->TaskId))
                return BotTask{activity.TaskType, activity.HasTaskChoice ? task->TaskId : 0};
            for (const auto &cost : task->Costs)
                if (maxSteps > 0 && !run.Vault().HasItem(cost.Item, cost.Amount))
                    if (const auto earlierTask = FindTaskLeadingTo(run, player, cost.Item, maxSteps - 1))
                        return earlierTask;
        }
    return std::nullopt;
}

/// Returns a task for something that the party needs. Each bot of the party works on a different item.
std::optional<BotTask> ChooseTask(const RaidRun &run, const Player &player)
{
    size_t botIndex = 0;
    for (const auto &member : run.Party()) {
        if (&member->Player == &player)
            break;
        botIndex += member->Player.IsBot() ? 1 : 0;
    }
    auto needs = FindNeeds(run);
    std::erase_if(needs, [&](const Need &need) {
        return need.AvailableShare >= 1 || !FindTaskLeadingTo(run, player, need.ItemId);
    });
    if (needs.empty())
        return BotTask{TaskType::Mining};
    return FindTaskLeadingTo(run, player, needs[botIndex % needs.size()].ItemId);
}

/// Returns whether a real player in the party is doing a task. During a siege the bots only do tasks in that
/// case, so that the outcome depends on the players.
bool HasWorkingPlayer(const RaidRun &run)
{
    return std::ranges::any_of(run.Party(), [](const auto &member) {
        return !member->Player.IsBot() && member->Activity != TaskType::None;
    });
}

bool IsTool(const Item &item)
{
    return item.EquipmentSlot == EquipmentSlot::RightHand && item.Style == AttackStyle::None;
}

/// Returns whether a bot may equip the item. During the preparation, items that real players may still want
/// are left in the vault.
bool IsSpare(const RaidRun &run, const Item &item)
{
    const auto mayNeedItem = [&](const auto &member) {
        const auto *equipped = member->Equipment.In(item.EquipmentSlot);
        return !member->Player.IsBot() && (!equipped || IsTool(*equipped)) &&
               HasLevelFor(item, member->Player);
    };
    return !run.Nodes().IsPreparation() ||
           run.Vault().AmountOf(item.ItemId) > std::ranges::count_if(run.Party(), mayNeedItem);
}

/// Equips items from the vault in the bot's empty slots.
void EquipFromVault(Bot &bot, const RaidRun &run)
{
    for (const auto &stack : std::vector(run.Vault().Items())) {
        const auto &item = ItemDatabase::GetItem(stack.ItemId);
        const auto *member = run.Find(bot.Player);
        const bool fits = item.EquipmentSlot != EquipmentSlot::None &&
                          item.EquipmentSlot != EquipmentSlot::Ammunition && !IsTool(item);
        if (fits && HasLevelFor(item, bot.Player) && member &&
            member->Equipment.FindReplacedItems(item).empty() && IsSpare(run, item))
            bot.Send(InteractWithRaidVaultItemMessage{.ItemId = item.ItemId});
    }
}
} // namespace

void AddRaidBotActions(Bots &bots, RaidRuns &runs)
{
    const auto startNextTask = [&runs](Bot &bot) {
        const auto *run = runs.FindByPlayer(bot.Player);
        if (!run || (run->Fortress() && !HasWorkingPlayer(*run)))
            return;
        if (!run->Fortress())
            EquipFromVault(bot, *run);
        const auto *member = run->Find(bot.Player);
        const auto task = ChooseTask(*run, bot.Player);
        if (!task || (!run->Fortress() && !run->Nodes().IsPreparation()) ||
            (member->Activity == task->Activity && member->Task->TaskId == task->TaskId))
            return;
        bot.Send(RaidPlayerStartPrepActivityMessage{.TaskType = task->Activity,
                                                    .AdditionalTaskInfo = std::uint8_t(task->TaskId)});
    };
    const auto startNextTaskAfterOwnMessage = [startNextTask](Bot &bot, const auto &message) {
        if (message.Username == bot.Player.Username)
            startNextTask(bot);
    };
    bots.OnMessage<StartRaidMessage>([startNextTask](Bot &bot, const auto &) { startNextTask(bot); });
    bots.OnMessage<StartRaidPhaseMessage>([startNextTask](Bot &bot, const auto &) { startNextTask(bot); });
    bots.OnMessage<RaidPartyStartCombatMessage>(
        [startNextTask](Bot &bot, const auto &) { startNextTask(bot); });
    bots.OnMessage<RaidPlayerStartedPrepActivityMessage>([&runs, startNextTask](Bot &bot, const auto &) {
        const auto *run = runs.FindByPlayer(bot.Player);
        if (run && run->Fortress() && run->Find(bot.Player)->Activity == TaskType::None)
            startNextTask(bot);
    });
    bots.OnMessageAtOnce<RaidPlayerCompletedTaskMessage>(
        [startNextTask](Bot &bot, const auto &) { startNextTask(bot); });
    bots.OnMessageAtOnce<RaidPlayerCompletedTasWithCostsMessage>(
        [startNextTask](Bot &bot, const auto &) { startNextTask(bot); });
    bots.OnMessage<RaidPlayerResourcesForTaskRanOutMessage>(startNextTaskAfterOwnMessage);
}

void TrainBotsForRaids(Bots &bots)
{
    constexpr std::pair<Skill, int> levels[] = {
        {Skill::Smithing, 10}, {Skill::Foraging, 30}, {Skill::Brewing, 34}};
    for (auto &bot : bots)
        for (const auto &[skill, level] : levels)
            if (bot.Player.GetLevel(skill) < level)
                bot.Player.SetLevel(skill, level);
}

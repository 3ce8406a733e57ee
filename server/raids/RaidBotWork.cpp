/*
 * Makes bots work in a raid by sending the same kind of requests as a client. When a raid message
 * arrives, FindWishes rates the party's supplies, ChooseWork gives the bot one that is short, and
 * FindWorkFor follows missing materials back to a task that can be started now. Outside a siege,
 * the bot first puts on spare gear from the vault. No plan is kept between messages: each choice
 * is made anew from the current run, so bots spread out only because they go through the same
 * wishes in the same order.
 */
#include "server/raids/RaidBotWork.h"

#include <algorithm>

#include "data/items/ItemDatabase.h"

namespace
{
// Unscoped, so that the names convert to the int item IDs that Wish and FindWorkFor use.
enum { BronzeBar = 3, Plank = 5, Meal = 7, Helm = 15, Cuirass = 38, Greaves = 39, Arrow = 260 };
enum { Might = 728, Hawk = 732, Night = 736 }; // each defends the citadel against another kind

// TaskId stays 0 for activities without a choice of task.
struct Duty {
    TaskType Activity = {};
    int TaskId = 0;
};

/// Something that the party wants, and how much of it is there: 1 is enough.
struct Wish {
    int ItemId = 0;
    double Share = 0;
};

/// Vault and gear together.
std::int64_t Count(const RaidRun &run, int itemId)
{
    // A worn piece still counts, so putting on gear from the vault does not make the party seem to
    // lack it.
    return run.Vault().AmountOf(itemId) + std::ranges::count_if(run.Party(), [&](const auto &member) {
               return member->Equipment.Contains(itemId);
           });
}

std::vector<Wish> FindWishes(const RaidRun &run)
{
    // The siege list is not sorted by share: ChooseWork deals out the wishes in the order given
    // here. The max calls keep the divisors above zero.
    if (const auto &fortress = run.Fortress()) {
        const auto &level = run.Level();
        const auto defence = [&](RaidCitadelEnemyType type) {
            return double(fortress->DefenceAgainst(type)) / std::max(1, fortress->MaxDefenceAgainst(type));
        };
        // In this order: the herbs for a draught take the longest.
        return {{Arrow, double(fortress->Offence()) / std::max(1, level.MaxFortressOffencePoints)},
                {Plank, double(fortress->Health()) / std::max(1, level.MaxFortressHealth)},
                {Might, defence(RaidCitadelEnemyType::Melee)},
                {Night, defence(RaidCitadelEnemyType::Magic)},
                {Hawk, defence(RaidCitadelEnemyType::Archery)}};
    }

    // For example, 20 meals in a party of 4 that wants 10 each give 20 / 10 / 4 = 0.5, half of
    // what is needed.
    const auto perMember = [&](int itemId, double wanted) {
        return Wish{itemId, double(Count(run, itemId)) / wanted / double(run.Party().size())};
    };
    std::vector wishes = {perMember(Meal, 10), perMember(Arrow, 60), perMember(Cuirass, 1),
                          perMember(Helm, 1), perMember(Greaves, 1)};
    // Scarcest first. The sort is stable so that equal shares keep the order above: if the party
    // has nothing yet, meals come first, then arrows.
    std::ranges::stable_sort(wishes, {}, &Wish::Share);
    return wishes;
}

std::vector<const JobTask *> FindTasks(const RaidActivity &activity)
{
    // Foraging is searched task by task even where it has no choice. FindWorkFor then uses the
    // result only to pick the activity and leaves the TaskId at 0.
    if (activity.HasChoice || activity.TaskType == TaskType::Foraging)
        return RaidActivity::GetChoices(activity.TaskType);
    return {RaidActivity::FindTask(activity.TaskType, 0)};
}

/// What leads to that item: making it, or else the first thing that is lacking for it.
std::optional<Duty> FindWorkFor(const RaidRun &run, const Player &player, int itemId, int steps = 4)
{
    // Bars end the search: they always lead to mining, without a look at the raid's activities.
    if (itemId == BronzeBar)
        return Duty{TaskType::Mining};
    for (const auto &activity : RaidActivity::Of(run.Level().RaidType))
        for (const auto *task : FindTasks(activity)) {
            if (!task || task->ItemReward != itemId || !task->IsUnlocked(player))
                continue;
            if (run.FindTaskFor(player, activity.TaskType, task->TaskId))
                return Duty{activity.TaskType, activity.HasChoice ? task->TaskId : 0};
            // If no work leads to one missing material, the next one is tried. `steps` limits the
            // depth, so that materials that need each other cannot recurse forever: the first call
            // has 4, its materials 3, and at 0 costs are no longer followed.
            for (const auto &cost : task->Costs)
                if (steps > 0 && !run.Vault().HasItem(cost.Item, cost.Amount))
                    if (const auto work = FindWorkFor(run, player, cost.Item, steps - 1))
                        return work;
        }
    return std::nullopt;
}

/// Each of them goes for another wish.
std::optional<Duty> ChooseWork(const RaidRun &run, const Player &player)
{
    // Counts the companions ahead of this one in the party. The third has turn 2: with five wishes
    // left it takes wishes[2], with two left it takes wishes[2 % 2], the first.
    size_t turn = 0;
    for (const auto &member : run.Party()) {
        if (&member->Player == &player)
            break;
        turn += member->Player.IsCompanion ? 1 : 0;
    }
    auto wishes = FindWishes(run);
    // Wishes without any work for this player go before the turn is applied, so no turn is lost on
    // them. As that depends on what the player has unlocked, two companions may have different
    // lists and still pick the same item.
    std::erase_if(
        wishes, [&](const Wish &wish) { return wish.Share >= 1 || !FindWorkFor(run, player, wish.ItemId); });
    // Also keeps the modulo below from dividing by zero.
    if (wishes.empty())
        return Duty{TaskType::Mining};
    return FindWorkFor(run, player, wishes[turn % wishes.size()].ItemId);
}

/// In a siege, work has to decide whatever the party's size. So the companions follow the players' example.
bool APlayerWorks(const RaidRun &run)
{
    return std::ranges::any_of(run.Party(), [](const auto &member) {
        return !member->Player.IsCompanion && member->Activity != TaskType::None;
    });
}

bool IsTool(const Item &item)
{
    // A right-hand item without an attack style. Bots never put one on, and a player who holds one
    // still counts as wanting a weapon.
    return item.EquipmentSlot == EquipmentSlot::RightHand && item.Style == AttackStyle::None;
}

/// Until the battle, whatever a real player may still want to wear is left for him.
bool IsSpare(const RaidRun &run, const Item &item)
{
    const auto mayWantIt = [&](const auto &member) {
        const auto *worn = member->Equipment.In(item.EquipmentSlot);
        return !member->Player.IsCompanion && (!worn || IsTool(*worn)) && HasLevelFor(item, member->Player);
    };
    // There must be more pieces than players who may want one. With two such players, 2 helms stay
    // in the vault, while a third is spare.
    return !run.Nodes().IsPreparation() ||
           run.Vault().AmountOf(item.ItemId) > std::ranges::count_if(run.Party(), mayWantIt);
}

/// Only where he has nothing yet.
void Wear(Bot &bot, const RaidRun &run)
{
    // Loops over a copy, as the requests sent below may change the vault's items. The member and
    // the spare amount are looked up again for each stack for the same reason.
    for (const auto &stack : std::vector(run.Vault().Items())) {
        const auto &item = ItemDatabase::GetItem(stack.ItemId);
        const auto *member = run.Find(bot.Player);
        const bool fits = item.EquipmentSlot != EquipmentSlot::None &&
                          item.EquipmentSlot != EquipmentSlot::Ammunition && !IsTool(item);
        if (fits && HasLevelFor(item, bot.Player) && member && member->Equipment.DisplacedBy(item).empty() &&
            IsSpare(run, item))
            bot.Send(InteractWithRaidVaultItemMessage{.ItemId = item.ItemId});
    }
}
} // namespace

void AddRaidBots(Bots &bots, RaidRuns &runs)
{
    // Copied into each handler, but it holds `runs` by reference, so `runs` must outlive the
    // handlers.
    const auto goOn = [&runs](Bot &bot) {
        const auto *run = runs.FindByPlayer(bot.Player);
        if (!run || (run->Fortress() && !APlayerWorks(*run)))
            return;
        if (!run->Fortress())
            Wear(bot, *run);
        const auto *member = run->Find(bot.Player);
        const auto work = ChooseWork(*run, bot.Player);
        // Outside a siege, tasks are requested only during the preparation. A bot that is already
        // on the chosen task sends nothing, so it does not start it over.
        if (!work || (!run->Fortress() && !run->Nodes().IsPreparation()) ||
            (member->Activity == work->Activity && member->Task->TaskId == work->TaskId))
            return;
        // The message carries the TaskId in one byte, so IDs must not exceed 255.
        bot.Send(RaidPlayerStartPrepActivityMessage{.TaskType = work->Activity,
                                                    .AdditionalTaskInfo = std::uint8_t(work->TaskId)});
    };
    const auto goOnAfterOwn = [goOn](Bot &bot, const auto &message) {
        if (message.Username == bot.Player.Username)
            goOn(bot);
    };
    bots.OnMessage<StartRaidMessage>([goOn](Bot &bot, const auto &) { goOn(bot); });
    bots.OnMessage<StartRaidPhaseMessage>([goOn](Bot &bot, const auto &) { goOn(bot); });
    bots.OnMessage<RaidPartyStartCombatMessage>([goOn](Bot &bot, const auto &) { goOn(bot); });
    // During a siege goOn does nothing until a player works, so this message is what gets idle
    // bots going. Busy ones keep their task when someone else starts one.
    bots.OnMessage<RaidPlayerStartedPrepActivityMessage>([&runs, goOn](Bot &bot, const auto &) {
        const auto *run = runs.FindByPlayer(bot.Player);
        if (run && run->Fortress() && run->Find(bot.Player)->Activity == TaskType::None)
            goOn(bot);
    });
    // Not limited to the bot's own tasks: any completion it hears of may have changed the
    // supplies, so it chooses again.
    bots.OnMessageAtOnce<RaidPlayerCompletedTaskMessage>([goOn](Bot &bot, const auto &) { goOn(bot); });
    bots.OnMessageAtOnce<RaidPlayerCompletedTasWithCostsMessage>(
        [goOn](Bot &bot, const auto &) { goOn(bot); });
    bots.OnMessage<RaidPlayerResourcesForTaskRanOutMessage>(goOnAfterOwn);
}

void TrainBotsForRaids(Bots &bots)
{
    constexpr std::pair<Skill, int> lessons[] = {
        {Skill::Smithing, 10}, {Skill::Foraging, 30}, {Skill::Brewing, 34}};
    // Levels are only raised: Foraging 12 becomes 30, while 45 stays. This matters because
    // FindWorkFor passes over tasks that a bot has not unlocked.
    for (auto &bot : bots)
        for (const auto &[skill, level] : lessons)
            if (bot.Player.GetLevel(skill) < level)
                bot.Player.SetLevel(skill, level);
}

#include "server/combat/Fights.h"

#include "data/skilling/TaskDatabase.h"
#include "engine/Clock.h"
#include "messages/CombatMessages.h"
#include "messages/ItemMessages.h"
#include "server/combat/BossKeys.h"
#include "server/combat/FightAway.h"
#include "server/combat/Meals.h"
#include "server/combat/PvmStats.h"

namespace
{
const JobTask *FindMonster(int taskId)
{
    const auto *monster = TaskDatabase::FindTask(TaskType::Combat, taskId);
    return monster && !monster->Disabled ? monster : nullptr;
}

bool MayFight(const Player &player, const JobTask &monster)
{
    return BossKeys::IsOpen(player, monster) &&
           (!monster.RequireExterminatingTask || player.EnemyIsAssigned(monster.Name));
}

void GiveDrop(Player &player, const ItemChange &drop, bool isForInventory)
{
    if (!isForInventory || !player.AddItem(drop.ItemId, drop.Amount))
        player.Loot.Add(drop.ItemId, drop.Amount);
}
} // namespace

Fights::Fights(GameLink &link, SignIn &signIn, TimeAway &timeAway, Random &random)
    : link(link), random(random)
{
    BossKeys::Serve(link, random);
    link.Handle<EndCombatMessage>([this](auto &session, const auto &) { End(*session.Player); });
    link.Handle<RequestPvmStatsMessage>([&link](auto &session, const auto &) {
        link.Send(session, PvmStatsMessage{.Stats = PvmStats::Of(*session.Player)});
    });
    ServeFighters();
    ServeLooters();
    subscriptions.Follow(link.OnNewOccupation, std::bind_front(&Fights::End, this));
    subscriptions.Follow(timeAway.OnMakingUp, std::bind_front(&Fights::CatchUp, this));
    subscriptions.Follow(signIn.OnSignedIn, [this](Player &player) {
        if (player.Fight)
            Run(player);
    });
    subscriptions.Follow(link.OnSignedOut, [this](Player &player) { running.erase(&player); });
}

/// What they decide about a fight. Most of it gets no answer.
void Fights::ServeFighters()
{
    link.Handle<UpdateCombatStyleMessage>([this](auto &session, const auto &request) {
        auto &player = *session.Player;
        const auto before = player.GetCombatStyleFor(player.GetAttackStyle());
        if (MembersOf<CombatStyle>().Name(request.CombatStyle).empty() ||
            CombatStyle(request.CombatStyle) == before)
            return;
        player.SetCombatStyle(CombatStyle(request.CombatStyle));
        OnStyleChanged(player);
    });
    link.Handle<SetAttackTypeDefenseMessage>([this](auto &session, const auto &request) {
        if (auto *fighter = FindFighter(*session.Player))
            fighter->Protection = request.AttackType;
    });
    link.Handle<ManualCombatEatMessage>([this](auto &session, const auto &request) {
        const auto *food = ItemDatabase::FindItem(request.ItemId);
        if (auto *fighter = FindFighter(*session.Player); fighter && food && food->HealthAppliedOnConsume > 0)
            fighter->WantedFood = request.ItemId;
    });
    link.Handle<EndBossRunMessage>([this](auto &session, const auto &request) {
        const auto fight = running.find(session.Player);
        if (fight == running.end() || !fight->second.Fight->Monster().IsBoss)
            return link.Send(session, ErrorMessage{.Error = ErrorType::GenericFailure});
        fight->second.IsLastRound = true;
        link.Send(session, request);
    });
}

void Fights::ServeLooters()
{
    link.Handle<CollectLootMessage>([](auto &session, const auto &request) {
        auto &player = *session.Player;
        if (player.AddItem(request.ItemId, player.Loot.AmountOf(request.ItemId)))
            player.Loot.Take(request.ItemId);
    });
    link.Handle<CollectAllLootMessage>([](auto &session, const auto &) {
        auto &player = *session.Player;
        for (const auto &[itemId, amount] : player.Loot.TakeWhatFits(player.Inventory, player))
            player.AddItem(itemId, amount);
    });
}

void Fights::Start(GameLink::Session &session, const StartCombatMessage &request)
{
    auto &player = *session.Player;
    const auto *monster = FindMonster(request.TaskId);
    if (!monster || !MayFight(player, *monster))
        return link.Send(session, ErrorMessage{.Error = ErrorType::GenericFailure});
    link.OnNewOccupation(player);
    player.Loot.Clear();
    player.Fight = {request.TaskId, BossKeys::Enter(player, *monster, random)};
    if (request.EatPercentage > 0 || Meals::EatsByHimself(player)) // else it was only left out
        player.AutoEatPercentage = request.EatPercentage;
    link.Send(session, StartCombatMessage{.TaskId = request.TaskId,
                                          .AttackStyleWeakness = player.Fight->AttackStyleWeakness});
    Run(player);
}

void Fights::End(Player &player)
{
    running.erase(&player);
    player.Fight.reset();
}

void Fights::Face(Player &player, const JobTask &monster)
{
    player.Fight = {monster.TaskId, monster.AttackStyleWeakness};
    if (const auto fight = running.find(&player); fight != running.end())
        fight->second.MonsterIsNew = true;
}

/// Only an ordinary fight goes on without him.
void Fights::CatchUp(Player &player, double seconds, LoginDataMessage &snapshot)
{
    running.erase(&player); // he may take over from another device
    const auto *monster = player.Fight ? FindMonster(player.Fight->TaskId) : nullptr;
    if (monster && !monster->IsBoss)
        CatchUpOnFight(player, seconds, random, snapshot, [&](const JobTask &victim, const PlayerBlow &kill) {
            OnKillAway(player, victim, kill);
        });
    else
        player.Fight.reset();
    player.Loot.Clear();
}

void Fights::Run(Player &player)
{
    running.erase(&player);
    running[&player].Blows.Start(RunBlows(player));
}

void Fights::MeetMonster(Player &player, Running &fight)
{
    if (!std::exchange(fight.MonsterIsNew, false))
        return;
    fight.Fight.emplace(*FindMonster(player.Fight->TaskId), player.Fight->AttackStyleWeakness, random);
    fight.Fight->Join(player);
}

Routine<> Fights::RunBlows(Player &player)
{
    auto &current = running.at(&player);
    bool goesOn = true;
    while (goesOn) {
        MeetMonster(player, current);
        auto &fight = *current.Fight;
        co_await Clock::Seconds(fight.MillisecondsToNextBlow() / 1000 / Speed);
        fight.ReadOddsAnew();
        goesOn = std::visit([&](const auto &blow) { return Tell(player, current, blow); }, fight.NextBlow());
    }
    End(player);
}

/// Told before the blow itself, which may end the fight and with it the client's interest.
void Fights::TellWhatGoesWith(const PlayerBlow &blow, Player &player)
{
    if (!blow.Effects.empty())
        link.Tell(player, ItemSpecialEffectActivatedMessage{.AppliedEffects = blow.Effects});
    if (!blow.ExtraLoot)
        return;
    GiveDrop(player, *blow.ExtraLoot, true);
    link.Tell(player, KronosExtraLootTriggeredMessage{.ItemId = blow.ExtraLoot->ItemId,
                                                      .Amount = int(blow.ExtraLoot->Amount)});
}

bool Fights::Tell(Player &player, const Running &fight, const PlayerBlow &blow)
{
    TellWhatGoesWith(blow, player);
    if (blow.UsesAmmunition) // what found no room then stays on, as in the client
        player.TakeOffUsedUpAmmunition();
    PlayerHitsEnemyMessage message{.Damage = std::uint8_t(blow.Damage),
                                   .Health = blow.EnemyHealth,
                                   .UseAmmunition = blow.UsesAmmunition,
                                   .EnemyRespawnTimeMS = blow.RespawnTimeMS};
    if (blow.Loot) {
        GiveDrop(player, *blow.Loot, LootBag::IsSkipped(player));
        message.Loot = {blow.Loot->ItemId, int(blow.Loot->Amount)};
    }
    const auto &monster = fight.Fight->Monster();
    const bool endsRound = blow.Kills() && monster.IsBoss;
    message.EndCombat = endsRound && !HasAnotherRound(player, fight);
    link.Tell(player, message);
    if (blow.Kills())
        OnKill(player, monster, blow);
    if (endsRound && !message.EndCombat)
        BossKeys::SpendOnNextRound(link, player, monster, random);
    return !message.EndCombat;
}

bool Fights::Tell(Player &player, const Running &, const EnemyBlow &blow)
{
    link.Tell(player, EnemyHitsPlayerMessage{.DamageInflicted = std::uint8_t(blow.Damage),
                                             .FoodConsumedItemId = blow.FoodItemId,
                                             .PlayerCurrentHealth = std::uint8_t(blow.Health),
                                             .NextAttackStyle = std::uint8_t(blow.NextStyle)});
    return !blow.Kills();
}

bool Fights::HasAnotherRound(const Player &player, const Running &fight) const
{
    return !fight.IsLastRound && player.GetOwnedTiers(UpgradeType::upgrade_boss_slayer) > 0 &&
           BossKeys::HasKeyFor(player, fight.Fight->Monster());
}

Fight::Fighter *Fights::FindFighter(const Player &player)
{
    const auto fight = running.find(&player);
    return fight == running.end() ? nullptr : fight->second.Fight->Find(player);
}

#include "server/combat/Fights.h"

#include "data/combat/PlayerCombatCalc.h"
#include "data/exterminating/ExterminatingDatabase.h"
#include "data/skilling/TaskDatabase.h"
#include "engine/AtTime.h"
#include "engine/GameTime.h"
#include "messages/CombatMessages.h"
#include "messages/ItemMessages.h"
#include "server/combat/AutoEating.h"
#include "server/combat/BossKeys.h"
#include "server/combat/Fighters.h"
#include "server/combat/OfflineFight.h"
#include "server/combat/PvmStats.h"
#include "server/loadouts/LoadoutRequests.h"
#include "server/party/RewardDelivery.h"

namespace
{
const JobTask *FindMonster(int taskId)
{
    const auto *monster = TaskDatabase::FindTask(TaskType::Combat, taskId);
    return monster && !monster->Disabled ? monster : nullptr;
}

bool MayFight(const Player &player, const JobTask &monster)
{
    return BossKeys::CanFight(player, monster) && ExterminatingDatabase::MayFight(monster, player);
}

void SaveEatingSettings(Player &player, int eatPercentage)
{
    if (eatPercentage > 0 || AutoEating::IsEnabled(player)) // otherwise the client has not sent a value
        player.AutoEatPercentage = eatPercentage;
}
} // namespace

Fights::Fights(GameServer &gameServer, SignIn &signIn, OfflineCatchUp &offlineCatchUp, Random &random)
    : gameServer(gameServer), random(random)
{
    BossKeys::AddHandlers(gameServer, random);
    gameServer.Handle<EndCombatMessage>(
        [this](auto &session, const auto &) { EndWithoutLoot(*session.Player); });
    gameServer.Handle<RequestPvmStatsMessage>([&gameServer](auto &session, const auto &) {
        gameServer.Send(session, PvmStatsMessage{.Stats = PvmStats::Of(*session.Player)});
    });
    AddFighterHandlers();
    AddGroupHandlers();
    AddLootHandlers();
    subscriptions.Subscribe(gameServer.OnActivityStarted, std::bind_front(&Fights::End, this));
    subscriptions.Subscribe(offlineCatchUp.OnCatchUp, std::bind_front(&Fights::AddOfflineProgress, this));
    subscriptions.Subscribe(signIn.OnSignedIn, [this](Player &player) {
        if (player.Fight)
            Run({&player}, false);
    });
    subscriptions.Subscribe(gameServer.OnSignedOut,
                            [this](Player &player) { RemoveFromFight(player, true); });
}

/// Handles what a player can do during a fight. The client expects no response to most of these requests.
void Fights::AddFighterHandlers()
{
    gameServer.Handle<UpdateCombatStyleMessage>([this](auto &session, const auto &request) {
        auto &player = *session.Player;
        const auto currentStyle = player.GetCombatStyleFor(player.GetAttackStyle());
        if (MembersOf<CombatStyle>().Name(request.CombatStyle).empty() ||
            CombatStyle(request.CombatStyle) == currentStyle)
            return;
        player.SetCombatStyle(CombatStyle(request.CombatStyle));
        OnStyleChanged(player);
    });
    gameServer.Handle<SetAttackTypeDefenseMessage>([this](auto &session, const auto &request) {
        if (auto *fight = Find(*session.Player))
            Protect(*fight, *fight->Simulation->Find(*session.Player), request.AttackType);
    });
    gameServer.Handle<ManualCombatEatMessage>([this](auto &session, const auto &request) {
        const auto *food = ItemDatabase::FindItem(request.ItemId);
        if (auto *fight = Find(*session.Player); fight && food && food->HealthAppliedOnConsume > 0)
            Eat(*fight, *fight->Simulation->Find(*session.Player), *food);
    });
    gameServer.Handle<EndBossRunMessage>([this](auto &session, const auto &) {
        auto *fight = Find(*session.Player);
        if (!fight || !fight->Simulation->Monster().IsBoss || &fight->Leader() != session.Player)
            return gameServer.Send(session, ErrorMessage{.Error = ErrorType::GenericFailure});
        EndAfterThisFight(*fight);
    });
}

void Fights::EndAfterThisFight(RunningFight &fight)
{
    fight.IsLastFight = true;
    NotifyAll(fight, EndBossRunMessage());
}

void Fights::AddGroupHandlers()
{
    gameServer.Handle<SetFoodSettingsGroupCombatMessage>([](auto &session, const auto &request) {
        SaveEatingSettings(*session.Player, request.EatPercentage);
    });
    gameServer.Handle<SendEmojiMessage>([this](auto &session, const auto &request) {
        if (const auto *fight = Find(*session.Player); fight && fight->IsGroup)
            NotifyAll(*fight,
                      SendEmojiMessage{.Emoji = request.Emoji, .PlayerId = fight->IndexOf(*session.Player)},
                      session.Player);
    });
}

void Fights::AddLootHandlers()
{
    gameServer.Handle<CollectLootMessage>([](auto &session, const auto &request) {
        session.Player->CollectLoot(request.ItemId, *session.Player);
    });
    gameServer.Handle<CollectAllLootMessage>([](auto &session, const auto &) {
        auto &player = *session.Player;
        player.CollectAllLoot(player);
        if (player.Fight || !player.EndedFight)
            return;
        // The player did not choose to end the fight, so the rest of the loot is not lost.
        RewardDelivery::DeliverLootLater(player);
        player.EndedFight.reset();
    });
}

void Fights::Start(GameServer::Session &session, const StartCombatMessage &request)
{
    auto &player = *session.Player;
    const auto *monster = FindMonster(request.TaskId);
    if (!monster || !MayFight(player, *monster))
        return gameServer.Send(session, ErrorMessage{.Error = ErrorType::GenericFailure});
    if (player.EnemyIsAssigned(monster->Name))
        EquipLoadoutFor(gameServer, session, TaskType::Exterminating);
    SaveEatingSettings(player, request.EatPercentage);
    Begin(player, *monster);
}

void Fights::Begin(Player &player, const JobTask &monster)
{
    gameServer.OnActivityStarted(player);
    ConfirmDeath(player);
    player.Loot.Clear();
    player.Fight = {monster.TaskId, BossKeys::BeginFight(player, monster, random)};
    gameServer.Notify(player, StartCombatMessage{.TaskId = monster.TaskId,
                                                 .AttackStyleWeakness = player.Fight->AttackStyleWeakness});
    if (gameServer.IsSignedIn(player))
        Run({&player}, false);
    else
        offlineStartTimes[&player] = GameTime::Now();
}

bool Fights::CanResume(const Player &player, int taskId)
{
    const auto *monster = FindMonster(taskId);
    return monster && !monster->IsBoss && monster->ItemIdRequired <= 0 && MayFight(player, *monster);
}

void Fights::ResumePrevious(Player &player, int taskId)
{
    const auto &monster = *FindMonster(taskId);
    if (player.EnemyIsAssigned(monster.Name))
        EquipLoadoutAutomatically(gameServer, player, TaskType::Exterminating);
    Begin(player, monster);
}

void Fights::Begin(const std::vector<Player *> &group, const JobTask &monster)
{
    for (auto *player : group) {
        gameServer.OnActivityStarted(*player);
        ConfirmDeath(*player);
        player->Loot.Clear();
    }
    const auto weakness = BossKeys::BeginFight(*group.front(), monster, random);
    StartCombatMessage message{.TaskId = monster.TaskId, .AttackStyleWeakness = weakness};
    auto &members = message.TeamMemberStats.emplace();
    for (auto *player : group) {
        if (player->EnemyIsAssigned(monster.Name))
            EquipLoadoutAutomatically(gameServer, *player, TaskType::Exterminating);
        player->Fight = {monster.TaskId, weakness, true};
        members.push_back(Describe(*player));
        members.back().MemberIndex = std::uint8_t(members.size() - 1);
    }
    for (const auto *player : group)
        gameServer.Notify(*player, message);
    Run(group, true);
}

void Fights::End(Player &player)
{
    RemoveFromFight(player, false);
    if (player.Fight)
        player.EndedFight = std::exchange(player.Fight, std::nullopt);
}

void Fights::EndWithoutLoot(Player &player)
{
    End(player);
    player.EndedFight.reset();
}

void Fights::ConfirmDeath(Player &player)
{
    if (unconfirmedDeaths.erase(&player) == 0)
        return;
    if (auto *fight = Find(player)) { // the others may still win, and then the player gets the loot
        if (fight->KeyOwner == &player)
            SpendKey(*fight);
        return;
    }
    BossKeys::Lock(player);
    player.EndedFight.reset();
    gameServer.OnChangeToSave();
}

void Fights::RemoveFromFight(Player &player, bool isDisconnected)
{
    const bool isUnconfirmedDeath = isDisconnected && unconfirmedDeaths.erase(&player) > 0;
    const auto removed = running.extract(&player);
    if (!removed)
        return;
    auto &fight = *removed.mapped();
    const bool isDead = fight.Simulation->Find(player)->IsDead && !isUnconfirmedDeath;
    const bool wasLeader = &fight.Leader() == &player;
    fight.Simulation->Leave(player);
    const auto others = fight.Players();
    const bool othersContinue = !fight.Simulation->IsLost() && !std::ranges::all_of(others, &Player::IsBot);
    // A player who leaves between two boss fights gets the next fight's key back, unless others use it.
    const bool keepsKey = isDisconnected || (!othersContinue && fight.Simulation->IsBetweenMonsters());
    if (fight.KeyOwner == &player && !keepsKey)
        SpendKey(fight);

    if (isDead) {
        if (isDisconnected)
            for (const auto &stack : player.Loot.Stacks())
                fight.LootOfDeadPlayers.emplace_back(&player, stack);
        EndWithoutLoot(player);
    }
    if (!othersContinue && fight.KeyOwner && !fight.Simulation->Find(*fight.KeyOwner))
        ReturnKey(fight); // the owner's connection was lost, and the fight ends undecided

    if (others.empty())
        return;
    // Ends the series of boss fights after the leader has left, because the next leader has not agreed to use
    // a key.
    if (wasLeader && fight.Simulation->Monster().ItemIdRequired > 0 && !fight.IsLastFight)
        EndAfterThisFight(fight);
    OnLeftGroup(player);
}

void Fights::SpendKey(RunningFight &fight)
{
    if (auto *keyOwner = std::exchange(fight.KeyOwner, nullptr); keyOwner && !fight.OwnerHasNewKey)
        BossKeys::Lock(*keyOwner);
}

void Fights::ReturnKey(RunningFight &fight)
{
    auto &keyOwner = *std::exchange(fight.KeyOwner, nullptr);
    const int key = fight.Simulation->Monster().ItemIdRequired;
    if (keyOwner.HasEntered && !fight.OwnerHasNewKey) {
        // Leaves the boss unlocked if the player is offline, or still has the key because of a clan upgrade.
        if (!gameServer.IsSignedIn(keyOwner) || fight.IsKeySaved) {
            keyOwner.HasEntered = false;
            return;
        }
        BossKeys::Lock(keyOwner);
    }
    if (!fight.IsKeySaved && RewardDelivery::Award(keyOwner, key, 1))
        gameServer.Notify(keyOwner, InformClientAddedItemMessage{.ItemId = key, .ItemAmount = 1});
}

void Fights::SetNextMonster(Player &player, const JobTask &monster)
{
    player.Fight = {monster.TaskId, monster.AttackStyleWeakness};
    if (auto *fight = Find(player))
        fight->HasNewMonster = true;
}

bool Fights::IsInGroup(const Player &player) const
{
    const auto *fight = Find(player);
    return fight && fight->IsGroup;
}

std::vector<Player *> Fights::FindFightersWith(const Player &player) const
{
    const auto *fight = Find(player);
    return fight ? fight->Players() : std::vector<Player *>();
}

bool Fights::CountsForClan(const Player &player) const
{
    const auto fighters = FindFightersWith(player);
    const auto first = std::ranges::find_if(
        fighters, [&](const Player *fighter) { return fighter->Clan.Guild == player.Clan.Guild; });
    return first == fighters.end() || *first == &player;
}

/// Continues the player's fight against an ordinary monster during the offline time, alone if it was a group
/// fight. After a boss fight, gives the player the loot instead. Bots only fight together with players.
void Fights::AddOfflineProgress(Player &player, double seconds, LoginDataMessage &snapshot)
{
    RemoveFromFight(player, true); // the player may have signed in on another device
    double secondsBeforeFight = 0;
    if (const auto startTime = offlineStartTimes.extract(&player)) {
        secondsBeforeFight = std::chrono::duration<double>(startTime.mapped() - player.LastSeen).count();
        player.LastSeen = startTime.mapped();
    }
    const auto fight = player.Fight ? player.Fight : player.EndedFight;
    const auto *monster = fight ? FindMonster(fight->TaskId) : nullptr;
    if (player.Fight && monster && !monster->IsBoss && !player.IsBot()) {
        player.Fight->InGroup = false;
        CatchUpOfflineFight(player, seconds - secondsBeforeFight, random, snapshot,
                            [&](const JobTask &killedMonster, const PlayerHit &kill) {
                                OnKill(player, killedMonster, kill);
                            });
        snapshot.CombatOfflineProgress->TimeOfDeathMilliseconds += secondsBeforeFight * 1000;
    } else if (fight) {
        // Older versions did not save which boss is unlocked. Unlocks the boss of the player's own fight.
        if (monster && (fight->Leads || (player.Fight && !fight->InGroup)))
            BossKeys::Unlock(player, *monster, fight->AttackStyleWeakness);
        CollectLootAfterFight(player, snapshot);
        RewardDelivery::DeliverLootLater(player);
    }
    if (std::ranges::none_of(running, [&](const auto &entry) {
            return entry.second->KeyOwner == &player && !entry.second->OwnerHasNewKey;
        }))
        player.HasEntered = false;
    snapshot.UsedBossKey = player.HasEntered ? 0 : player.UsedBossKey;
    snapshot.KronosAttackStyleWeakness = player.HasEntered ? AttackStyle::None : player.DrawnWeakness;
    if (!player.Fight) // otherwise the player can still collect it
        player.Loot.Clear();
}

void Fights::Run(const std::vector<Player *> &fighters, bool isGroup)
{
    const auto fight = std::make_shared<RunningFight>();
    fight->IsGroup = isGroup;
    SetUpFight(*fight, fighters);
    if (fight->Simulation->Monster().ItemIdRequired > 0) {
        for (const auto &[player, other] : running) // the group of the last fight may still be fighting
            if (other->KeyOwner == fighters.front())
                other->OwnerHasNewKey = true;
        fight->KeyOwner = fighters.front();
        fight->IsKeySaved = fighters.front()->HasSavedKey;
    }
    for (const auto *player : fighters)
        running[player] = fight;
    fight->Attacks.Start(RunAttacks(*fight));
}

void Fights::SetUpFight(RunningFight &fight, const std::vector<Player *> &fighters)
{
    const auto &[taskId, weakness, inGroup, leads] = *fighters.front()->Fight;
    fight.Simulation.emplace(*FindMonster(taskId), weakness, random);
    for (auto *player : fighters)
        fight.Simulation->Join(*player);
}

Routine<> Fights::RunAttacks(RunningFight &fight)
{
    while (!fight.IsWon && !fight.Simulation->IsLost()) {
        if (std::exchange(fight.HasNewMonster, false))
            SetUpFight(fight, fight.Players());
        co_await AtTime(Clock::Now() + fight.Simulation->MillisecondsToNextHit() / 1000 / Speed);
        if (fight.Simulation->IsLost()) // the last living player has left
            break;
        UpdateFighters(fight);
        if (fight.IsGroup || fight.Simulation->Monster().IsBoss) // a crash must not undo it
            gameServer.OnChangeToSave();
        std::visit([&](const auto &hit) { Notify(fight, hit); }, fight.Simulation->NextHit());
    }
    Finish(fight);
}

/// Applies changes of equipment and levels since the last attack.
void Fights::UpdateFighters(RunningFight &fight)
{
    NotifyOfChanges(fight);
    fight.Simulation->UpdateOdds();
    auto &fighters = fight.Simulation->Fighters();
    for (auto &fighter : fighters) {
        const auto *clan = fighter.Player->Clan.Guild;
        const bool hasClanMate = clan && std::ranges::count_if(fighters, [&](const Fight::Fighter &other) {
                                             return other.Player->Clan.Guild == clan;
                                         }) > 1;
        fighter.ExperienceMultiplier =
            PlayerCombatCalc::GetGroupExperienceMultiplier(fighters.size(), hasClanMate, *fighter.Player);
    }
}

void Fights::Finish(RunningFight &fight)
{
    if (fight.IsGroup && !fight.IsWon)
        NotifyAll(fight,
                  EndCombatMessage{.Reason = CombatEndReason::Death, .Username = fight.LastDeadPlayer});
    if (fight.KeyOwner && !fight.Simulation->Find(*fight.KeyOwner))
        ReturnKey(fight);                               // the owner's connection was lost before the defeat
    const auto fighters = fight.Simulation->Fighters(); // a copy: the fight is destroyed with its last player
    for (const auto &fighter : fighters) {
        auto &player = *fighter.Player;
        running.erase(&player);
        fighter.IsDead && !unconfirmedDeaths.contains(&player) ? EndWithoutLoot(player) : End(player);
    }
}

Fights::RunningFight *Fights::Find(const Player &player) const
{
    const auto found = running.find(&player);
    return found == running.end() ? nullptr : found->second.get();
}

std::vector<Player *> Fights::RunningFight::Players() const
{
    std::vector<Player *> players;
    for (const auto &fighter : Simulation->Fighters())
        players.push_back(fighter.Player);
    return players;
}

std::uint8_t Fights::RunningFight::IndexOf(const Player &player) const
{
    return std::uint8_t(std::ranges::find(Simulation->Fighters(), &player, &::Fight::Fighter::Player) -
                        Simulation->Fighters().begin());
}

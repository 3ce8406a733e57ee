#include "server/exterminating/Exterminating.h"

#include <algorithm>

#include "messages/TaskMessages.h"

namespace
{
using Assignment = ActiveExterminatingAssignment;

bool Owns(const Player &player, ExterminatingShopUnlockType unlock)
{
    return std::ranges::count(player.Exterminating.Unlocks, unlock) > 0;
}

/// Sells an unlock from the exterminating shop. Returns false, without any change, if the player cannot buy
/// it.
bool Sell(Player &player, ExterminatingShopUnlockType type)
{
    using enum ExterminatingShopUnlockType;
    auto &records = player.Exterminating;
    const auto *unlock = ExterminatingDatabase::FindShopUnlock(type);
    if (!unlock || records.Points < unlock->Cost || (!unlock->Repeating && Owns(player, type)) ||
        !(type == AutoComplete || (type == CancelTask && records.Assignment)))
        return false;
    records.Points -= unlock->Cost;
    if (!unlock->Repeating)
        records.Unlocks.push_back(type);
    if (type == CancelTask)
        records.Assignment.reset();
    return true;
}

bool WantsNextAssignment(const Player &player)
{
    return Owns(player, ExterminatingShopUnlockType::AutoComplete) &&
           player.GetSettingValue(PlayerToggleableSetting::ExterminatingAutoComplete);
}

/// Returns whether a running fight can continue with this monster. Boss fights end after the boss, and a new
/// one needs a key.
bool CanContinueWith(const JobTask *monster, const JobTask &killedMonster)
{
    return monster && !monster->Disabled && !monster->IsBoss && monster->ItemIdRequired <= 0 &&
           !killedMonster.IsBoss;
}

void AddToSnapshot(const ExterminatingRecords &records, LoginDataMessage &snapshot)
{
    snapshot.ExterminatingPoints = records.Points;
    snapshot.ActiveExterminatingAssignment = records.Assignment;
    snapshot.UnlockedExterminatingPurchases = records.Unlocks;
}
} // namespace

Exterminating::Exterminating(GameServer &gameServer, OfflineCatchUp &offlineCatchUp, Fights &fights,
                             Random &random)
    : gameServer(gameServer), fights(fights), random(random)
{
    gameServer.Handle<GetExterminatingAssignmentMessage>(std::bind_front(&Exterminating::Assign, this));
    gameServer.Handle<BuyExterminatingUnlockMessage>([&gameServer](auto &session, const auto &request) {
        if (Sell(*session.Player, request.UnlockType))
            gameServer.Send(session, request);
        else
            gameServer.Send(session, ErrorMessage{.Error = ErrorType::GenericFailure});
    });
    subscriptions.Subscribe(fights.OnKill, [this](Player &player, const JobTask &monster, auto &) {
        CountKill(player, monster, int(this->fights.FindFightersWith(player).size()));
    });
    // `Fights` has subscribed to this event earlier, so it has already counted the kills of the offline time.
    subscriptions.Subscribe(offlineCatchUp.OnCatchUp,
                            [](const Player &player, double, LoginDataMessage &snapshot) {
                                AddToSnapshot(player.Exterminating, snapshot);
                            });
}

void Exterminating::Assign(GameServer::Session &session, const GetExterminatingAssignmentMessage &request)
{
    auto &player = *session.Player;
    auto &assignment = player.Exterminating.Assignment;
    const auto *expert = ExterminatingDatabase::FindExpert(request.ExterminatingExpertId);
    if (expert && !assignment && player.GetLevel(Skill::Health) >= expert->HealthLevelRequirement)
        if ((assignment = RollAssignment(player, *expert)))
            return gameServer.Send(session, ReceiveExterminatingAssignmentMessage{.Assignment = assignment});
    gameServer.Send(session, ErrorMessage{.Error = ErrorType::GenericFailure});
}

std::optional<Assignment> Exterminating::RollAssignment(const Player &player,
                                                        const ExterminatingExpert &expert,
                                                        const JobTask *previousMonster)
{
    const int level = player.GetLevel(Skill::Exterminating);
    const bool isInGroup = fights.IsInGroup(player); // a group does not switch to another monster
    const auto getWeight = [&](const ExterminatingAssignment &entry) {
        const auto *monster = ExterminatingDatabase::FindMonster(entry.MonsterName);
        const bool isSuitable = !previousMonster || (CanContinueWith(monster, *previousMonster) &&
                                                     (monster == previousMonster || !isInGroup));
        return isSuitable && entry.LevelRequirement <= level ? std::max(0, entry.Weight) : 0;
    };
    int totalWeight = 0;
    for (const auto &entry : expert.Assignments)
        totalWeight += getWeight(entry);
    int remainingWeight = random.Next(totalWeight);
    for (const auto &entry : expert.Assignments) {
        remainingWeight -= getWeight(entry);
        if (remainingWeight < 0)
            return Assignment{.AssigningExpertId = expert.Id,
                              .MonsterName = entry.MonsterName,
                              .KillsRequired = random.Next(entry.MinAmount, entry.MaxAmount + 1)};
    }
    return std::nullopt;
}

void Exterminating::CountKill(Player &player, const JobTask &monster, int fighters)
{
    if (!player.EnemyIsAssigned(monster.Name))
        return;
    player.AddExperience(Skill::Exterminating,
                         float(ExterminatingDatabase::GetExperience(monster, 1, std::max(1, fighters))));
    auto &assignment = *player.Exterminating.Assignment;
    if (++assignment.KillsAcquired >= assignment.KillsRequired)
        Complete(player, monster);
}

void Exterminating::Complete(Player &player, const JobTask &monster)
{
    auto &records = player.Exterminating;
    const auto *expert = ExterminatingDatabase::FindExpert(records.Assignment->AssigningExpertId);
    const int points = expert ? expert->PointsPerAssignment : 0;
    records.Points += points;
    records.Assignment.reset();
    gameServer.Notify(
        player, CompleteExterminatingAssignmentMessage{.MonsterName = monster.Name, .AwardedPoints = points});
    if (!expert || !WantsNextAssignment(player))
        return;
    // Prefers a monster with which the running fight can continue. Otherwise an offline player or a group
    // would continue to fight the old monster, which gives no more points.
    records.Assignment = RollAssignment(player, *expert, &monster);
    if (!records.Assignment && !(records.Assignment = RollAssignment(player, *expert)))
        return;
    const auto *next = ExterminatingDatabase::FindMonster(records.Assignment->MonsterName);
    const bool canContinue = CanContinueWith(next, monster) && !fights.IsInGroup(player);
    if (canContinue)
        fights.SetNextMonster(player, *next);
    gameServer.Notify(player, ReceiveExterminatingAssignmentMessage{.Assignment = records.Assignment,
                                                                    .StartCombat = canContinue});
}

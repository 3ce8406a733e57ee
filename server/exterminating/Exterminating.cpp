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

/// Returns false, without any change, if the player cannot buy it.
bool Sell(Player &player, ExterminatingShopUnlockType type)
{
    using enum ExterminatingShopUnlockType;
    auto &book = player.Exterminating;
    const auto *unlock = ExterminatingDatabase::FindShopUnlock(type);
    if (!unlock || book.Points < unlock->Cost || (!unlock->Repeating && Owns(player, type)) ||
        !(type == AutoComplete || (type == CancelTask && book.Assignment)))
        return false;
    book.Points -= unlock->Cost;
    if (!unlock->Repeating)
        book.Unlocks.push_back(type);
    if (type == CancelTask)
        book.Assignment.reset();
    return true;
}

bool WantsTheNext(const Player &player)
{
    return Owns(player, ExterminatingShopUnlockType::AutoComplete) &&
           player.GetSettingValue(PlayerToggleableSetting::ExterminatingAutoComplete);
}

/// Returns whether a running fight can continue with this monster. Boss fights end after the boss, and a new
/// one needs a key.
bool MayFollow(const JobTask *monster, const JobTask &killed)
{
    return monster && !monster->Disabled && !monster->IsBoss && monster->ItemIdRequired <= 0 &&
           !killed.IsBoss;
}

void AddToSnapshot(const ExterminatingRecords &book, LoginDataMessage &snapshot)
{
    snapshot.ExterminatingPoints = book.Points;
    snapshot.ActiveExterminatingAssignment = book.Assignment;
    snapshot.UnlockedExterminatingPurchases = book.Unlocks;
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
    // Must be subscribed after the fights, because the kills of their offline progress count as well.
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
        if ((assignment = Roll(player, *expert)))
            return gameServer.Send(session, ReceiveExterminatingAssignmentMessage{.Assignment = assignment});
    gameServer.Send(session, ErrorMessage{.Error = ErrorType::GenericFailure});
}

std::optional<Assignment> Exterminating::Roll(const Player &player, const ExterminatingExpert &expert,
                                              const JobTask *goesOnFrom)
{
    const int level = player.GetLevel(Skill::Exterminating);
    const auto weightOf = [&](const ExterminatingAssignment &entry) {
        const bool isFit =
            !goesOnFrom || MayFollow(ExterminatingDatabase::FindMonster(entry.MonsterName), *goesOnFrom);
        return isFit && entry.LevelRequirement <= level ? std::max(0, entry.Weight) : 0;
    };
    int sum = 0;
    for (const auto &entry : expert.Assignments)
        sum += weightOf(entry);
    int drawn = random.Next(sum);
    for (const auto &entry : expert.Assignments) {
        drawn -= weightOf(entry);
        if (drawn < 0)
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
    auto &book = player.Exterminating;
    const auto *expert = ExterminatingDatabase::FindExpert(book.Assignment->AssigningExpertId);
    const int points = expert ? expert->PointsPerAssignment : 0;
    book.Points += points;
    book.Assignment.reset();
    gameServer.Notify(
        player, CompleteExterminatingAssignmentMessage{.MonsterName = monster.Name, .AwardedPoints = points});
    if (!expert || !WantsTheNext(player))
        return;
    // Prefers monsters with which the current fight can continue. A boss would interrupt the assignments, and
    // a player who is away would fight on without getting points.
    if (!fights.IsInGroup(player))
        book.Assignment = Roll(player, *expert, &monster);
    if (!book.Assignment && !(book.Assignment = Roll(player, *expert)))
        return;
    const auto *next = ExterminatingDatabase::FindMonster(book.Assignment->MonsterName);
    const bool follows = MayFollow(next, monster) && !fights.IsInGroup(player);
    if (follows)
        fights.SetNextMonster(player, *next);
    gameServer.Notify(
        player, ReceiveExterminatingAssignmentMessage{.Assignment = book.Assignment, .StartCombat = follows});
}

#include "server/combat/BossKeys.h"

#include "base/NumericExtensions.h"
#include "data/player/UpgradeDatabase.h"
#include "data/skilling/TaskDatabase.h"
#include "messages/CombatMessages.h"
#include "messages/ItemMessages.h"

namespace
{
AttackStyle RollWeakness(const JobTask &monster, Random &random)
{
    return monster.AttackStyleWeakness == AttackStyle::RandomizeOnCombatStart
               ? AttackStyle(random.Next(int(AttackStyle::Stab), int(AttackStyle::Magic) + 1))
               : monster.AttackStyleWeakness;
}

/// Removes the key from the inventory, unless a clan upgrade prevents it. Returns whether it was removed.
bool RemoveKey(Player &player, int keyItemId, Random &random)
{
    const int chance = UpgradeDatabase::GetClanBenefit(UpgradeType::clan_upgrade_yoink, player);
    player.HasSavedKey = chance > 0 && NumericExtensions::RandomPercentageHit(chance, random);
    if (!player.HasSavedKey)
        player.RemoveItem(keyItemId, 1);
    return !player.HasSavedKey;
}

void HandleUseKey(GameServer &gameServer, GameServer::Session &session, int keyItemId, Random &random)
{
    auto &player = *session.Player;
    const auto *boss = TaskDatabase::FindTaskIf(TaskType::Combat, [&](const JobTask &task) {
        return !task.Disabled && task.IsBoss && task.ItemIdRequired == keyItemId;
    });
    if (!boss || !player.Inventory.Contains(keyItemId))
        return gameServer.Send(session, ErrorMessage{.Error = ErrorType::GenericFailure});
    bool isRemoved = false;
    if (!BossKeys::CanFight(player, *boss)) { // the boss may be unlocked without the client's knowledge
        isRemoved = RemoveKey(player, keyItemId, random);
        player.UsedBossKey = 0;
        player.HasEntered = false;
        BossKeys::Unlock(player, *boss, RollWeakness(*boss, random));
    }
    gameServer.Send(session, UseBossKeyMessage{.ItemId = keyItemId,
                                               .SaveKey = !isRemoved,
                                               .NpcAttackStyleWeakness = player.DrawnWeakness});
}
} // namespace

void BossKeys::AddHandlers(GameServer &gameServer, Random &random)
{
    gameServer.Handle<UseBossKeyMessage>([&](auto &session, const auto &request) {
        HandleUseKey(gameServer, session, request.ItemId, random);
    });
}

bool BossKeys::Unlock(Player &player, const JobTask &boss, AttackStyle weakness)
{
    if (player.UsedBossKey > 0 || boss.ItemIdRequired <= 0)
        return false;
    player.UsedBossKey = boss.ItemIdRequired;
    // Saves the weakness only if it is rolled for each fight. Otherwise, the game data contains it.
    player.DrawnWeakness =
        boss.AttackStyleWeakness == AttackStyle::RandomizeOnCombatStart ? weakness : AttackStyle::None;
    return true;
}

bool BossKeys::CanFight(const Player &player, const JobTask &monster)
{
    return monster.ItemIdRequired <= 0 ||
           (monster.ItemIdRequired == player.UsedBossKey && !player.HasEntered);
}

AttackStyle BossKeys::BeginFight(Player &player, const JobTask &monster, Random &random)
{
    if (monster.ItemIdRequired <= 0)
        return RollWeakness(monster, random);
    player.HasEntered = true;
    return player.DrawnWeakness == AttackStyle::None ? RollWeakness(monster, random) : player.DrawnWeakness;
}

bool BossKeys::IsInFightWithKey(const Player &player)
{
    const auto *monster =
        player.Fight ? TaskDatabase::FindTask(TaskType::Combat, player.Fight->TaskId) : nullptr;
    return monster && monster->ItemIdRequired > 0;
}

void BossKeys::Lock(Player &player)
{
    if (!std::exchange(player.HasEntered, false))
        return; // the player has unlocked another boss since
    player.UsedBossKey = 0;
    player.DrawnWeakness = AttackStyle::None;
}

bool BossKeys::HasKeyFor(const Player &player, const JobTask &boss)
{
    return boss.ItemIdRequired <= 0 || player.Inventory.Contains(boss.ItemIdRequired);
}

void BossKeys::UseKeyForNextFight(GameServer &gameServer, Player &player, const JobTask &boss,
                                  AttackStyle weakness, Random &random)
{
    const int key = boss.ItemIdRequired;
    player.HasEntered |= Unlock(player, boss, weakness);
    if (RemoveKey(player, key, random))
        gameServer.Notify(player, RemoveItemMessage{.ItemId = key, .ItemAmount = 1});
    else
        gameServer.Notify(player, YoinkUpgradeProcMessage{.ItemId = key});
}

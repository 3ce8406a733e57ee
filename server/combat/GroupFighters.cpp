#include "server/combat/GroupFighters.h"

#include <algorithm>

#include "data/combat/CombatCalc.h"
#include "messages/CombatMessages.h"
#include "server/companions/Companions.h"

namespace
{
constexpr double HungryBelow = 0.6;

bool IsHungry(const Player &player)
{
    return player.CurrentHealth() < HungryBelow * player.GetLevel(Skill::Health);
}

void Eat(Companion &fighter)
{
    for (const auto *item : fighter.Player.Inventory.Items())
        if (item->HealthAppliedOnConsume > 0) {
            fighter.Send(ManualCombatEatMessage{.ItemId = item->ItemId});
            return;
        }
}

void Leave(Companion &fighter)
{
    fighter.Send(LeaveCombatLobbyMessage());
}
} // namespace

void TeachGroupFights(Companions &companions, Parties &parties)
{
    const auto groupOf = [&parties](const Companion &companion) {
        return parties.FindOf<CombatGroup>(companion.Player);
    };
    companions.On<EnemyHitsPlayerMessage>([=](Companion &fighter, const auto &hit) {
        if (const auto *group = groupOf(fighter); group && group->Monster.EnableProtections)
            fighter.Send(SetAttackTypeDefenseMessage{
                .AttackType = CombatCalc::GetAttackTypeFromAttackStyle(AttackStyle(hit.NextAttackStyle))});
    });
    companions.Answer<EnemyHitsPlayerMessage>([=](Companion &fighter, const auto &) {
        if (groupOf(fighter) && IsHungry(fighter.Player))
            Eat(fighter);
    });
    companions.Answer<PlayerHitsEnemyMessage>([](Companion &fighter, const auto &) {
        if (!fighter.Player.Loot.IsEmpty())
            fighter.Send(CollectAllLootMessage());
    });
    companions.Answer<SendEmojiMessage>([=](Companion &fighter, const auto &message) {
        const auto *group = groupOf(fighter);
        if (group && message.PlayerId < group->Members.size() &&
            !group->Members[message.PlayerId].Player->IsCompanion)
            fighter.Send(SendEmojiMessage{.Emoji = EmojiType::ThumbsUp});
    });
    companions.On<PlayerHitsEnemyMessage>([](Companion &fighter, const auto &hit) {
        if (hit.EndCombat)
            Leave(fighter);
    });
    companions.On<EndCombatMessage>([](Companion &fighter, const auto &) { Leave(fighter); });
}

void OpenGroupChat(Conversations &conversations, Parties &parties)
{
    conversations.AddCircle(ChannelId::combatteam, [&parties](const Player &one, const Player &other) {
        auto *group = parties.FindOf<CombatGroup>(one);
        return group && group->Find(other);
    });
}

#include "server/combat/GroupFighters.h"

#include <algorithm>

#include "data/combat/CombatCalc.h"
#include "messages/CombatMessages.h"
#include "server/bots/Bots.h"

namespace
{
constexpr double EatBelowShare = 0.6;

bool IsHungry(const Player &player)
{
    return player.CurrentHealth() < EatBelowShare * player.GetLevel(Skill::Health);
}

void Eat(Bot &fighter)
{
    for (const auto *item : fighter.Player.Inventory.Items())
        if (item->HealthAppliedOnConsume > 0) {
            fighter.Send(ManualCombatEatMessage{.ItemId = item->ItemId});
            return;
        }
}

void Leave(Bot &fighter)
{
    fighter.Send(LeaveCombatLobbyMessage());
}
} // namespace

void AddGroupFightBots(Bots &bots, Parties &parties)
{
    const auto groupOf = [&parties](const Bot &bot) { return parties.FindByPlayer<CombatGroup>(bot.Player); };
    bots.OnMessageAtOnce<EnemyHitsPlayerMessage>([=](Bot &fighter, const auto &hit) {
        if (const auto *group = groupOf(fighter); group && group->Monster.EnableProtections)
            fighter.Send(SetAttackTypeDefenseMessage{
                .AttackType = CombatCalc::GetAttackTypeFromAttackStyle(AttackStyle(hit.NextAttackStyle))});
    });
    bots.OnMessage<EnemyHitsPlayerMessage>([=](Bot &fighter, const auto &) {
        if (groupOf(fighter) && IsHungry(fighter.Player))
            Eat(fighter);
    });
    bots.OnMessage<PlayerHitsEnemyMessage>([](Bot &fighter, const auto &) {
        if (!fighter.Player.Loot.IsEmpty())
            fighter.Send(CollectAllLootMessage());
    });
    bots.OnMessage<SendEmojiMessage>([=](Bot &fighter, const auto &message) {
        const auto *group = groupOf(fighter);
        if (group && message.PlayerId < group->Members.size() &&
            !group->Members[message.PlayerId].Player->IsCompanion)
            fighter.Send(SendEmojiMessage{.Emoji = EmojiType::ThumbsUp});
    });
    bots.OnMessageAtOnce<PlayerHitsEnemyMessage>([](Bot &fighter, const auto &hit) {
        if (hit.EndCombat)
            Leave(fighter);
    });
    bots.OnMessageAtOnce<EndCombatMessage>([](Bot &fighter, const auto &) { Leave(fighter); });
}

void OpenGroupChat(Conversations &conversations, Parties &parties)
{
    conversations.SetAudience(ChannelId::combatteam, [&parties](const Player &one, const Player &other) {
        auto *group = parties.FindByPlayer<CombatGroup>(one);
        return group && group->Find(other);
    });
}

#include "server/combat/GroupFighters.h"

#include <algorithm>

#include "data/combat/CombatCalc.h"
#include "messages/CombatMessages.h"
#include "server/bots/Bots.h"

namespace
{
constexpr double EatBelowHealthShare = 0.6;

bool IsHungry(const Player &player)
{
    return player.CurrentHealth() < EatBelowHealthShare * player.GetLevel(Skill::Health);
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

void AddGroupFightBotActions(Bots &bots, Parties &parties)
{
    const auto findGroup = [&parties](const Bot &bot) {
        return parties.FindByPlayer<CombatGroup>(bot.Player);
    };
    bots.OnMessageAtOnce<EnemyHitsPlayerMessage>([=](Bot &fighter, const auto &hit) {
        if (const auto *group = findGroup(fighter); group && group->Monster.EnableProtections)
            fighter.Send(SetAttackTypeDefenseMessage{
                .AttackType = CombatCalc::GetAttackTypeFromAttackStyle(AttackStyle(hit.NextAttackStyle))});
    });
    bots.OnMessage<EnemyHitsPlayerMessage>([=](Bot &fighter, const auto &) {
        if (findGroup(fighter) && IsHungry(fighter.Player))
            Eat(fighter);
    });
    bots.OnMessage<PlayerHitsEnemyMessage>([](Bot &fighter, const auto &) {
        if (!fighter.Player.Loot.IsEmpty())
            fighter.Send(CollectAllLootMessage());
    });
    bots.OnMessage<SendEmojiMessage>([=](Bot &fighter, const auto &message) {
        const auto *group = findGroup(fighter);
        if (group && message.PlayerId < group->Members.size() &&
            !group->Members[message.PlayerId].Player->IsBot())
            fighter.Send(SendEmojiMessage{.Emoji = EmojiType::ThumbsUp});
    });
    bots.OnMessageAtOnce<PlayerHitsEnemyMessage>([](Bot &fighter, const auto &hit) {
        if (hit.EndCombat)
            Leave(fighter);
    });
    bots.OnMessageAtOnce<EndCombatMessage>([](Bot &fighter, const auto &) { Leave(fighter); });
}

void RestrictGroupChat(Conversations &conversations, Parties &parties)
{
    conversations.SetAudience(ChannelId::combatteam, [&parties](const Player &first, const Player &second) {
        auto *group = parties.FindByPlayer<CombatGroup>(first);
        return group && group->Find(second);
    });
}

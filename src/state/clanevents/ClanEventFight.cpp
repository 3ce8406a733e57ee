/*
 * Tracks the enemy's health and the collected loot of a clan event fight, and turns the server's
 * damage messages into progress and experience. `OnDamage` looks up each attacker by index and
 * passes the hit to `GainExperienceFromHit`; a message with loot then goes on to `OnLoot`, which
 * fills `lootReceivers`. The participants belong to `MinigameManager` and are changed in place.
 * `OnProgress` is raised after the changes and also refreshes the damage shown for each loot
 * receiver.
 */
#include "state/clanevents/ClanEventFight.h"

#include <algorithm>

#include "base/NumberFormat.h"
#include "base/NumericExtensions.h"
#include "data/clanevents/ClanEventRules.h"
#include "data/combat/CombatExperience.h"
#include "data/combat/PlayerCombatCalc.h"
#include "data/skilling/JobTask.h"
#include "engine/Clock.h"
#include "messages/ClanEventMessages.h"
#include "session/NetworkEvents.h"
#include "state/clanevents/MinigameManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

using ToastType = TogglableSoftMessagePopupType;

ClanEventFight::ClanEventFight()
{
    Subscribe(MinigameManager::OnStart, [this] {
        // The loot is cleared at the start of an event and not at its end, so the list of the last
        // event stays available until the next one begins.
        lootReceivers.clear();
        playerWhoLeft.reset();
        ResetEnemy();
    });
    Subscribe(MinigameManager::OnEnd, [this](const Minigame &event, const MinigameEndedMessage *message) {
        const auto *self = MinigameManager::Instance().Find(PlayerData::Instance().Username);
        playerWhoLeft.reset();
        // A null `message` means that the event ended for the player without the server's end
        // message, as after leaving. Only then is a copy of the player's entry kept for hits that
        // are still to come.
        if (self && !message)
            playerWhoLeft.emplace(event.EventType, *self);
    });
    Subscribe(NetworkEvents::OnPlayerDealtDamageClanCombatExperienceEvent,
              [this](const CombatClanEventPlayersDealtDamageMessage &message) {
                  OnDamage(message.PlayerDamagesByIndex);
              });
    Subscribe(NetworkEvents::OnPlayerDealtDamageClanCombatLootEvent,
              [this](const CombatClanLootEventPlayersDealtDamageMessage &message) {
                  // Damage has to come before loot. A receiver added by `OnLoot` starts with 0
                  // damage and gets its value from `EventProgress` at the next `OnProgress`, which
                  // should include this hit.
                  OnDamage(message.PlayerDamagesByIndex);
                  OnLoot(message.ReceivedLoot);
              });
    Subscribe(MinigameManager::OnProgress, [this] {
        // Receivers who are no longer participants keep their last damage.
        for (auto &lootReceiver : lootReceivers)
            if (const auto *participant = MinigameManager::Instance().Find(lootReceiver.Username))
                lootReceiver.DamageDealt = participant->EventProgress;
    });
    // Renames the local player's entry. Guests can change their name when they register during the event.
    Subscribe(PlayerData::OnUsernameChanged, [this](const std::string &previousUsername) {
        for (auto &lootReceiver : lootReceivers)
            if (lootReceiver.Username == previousUsername)
                lootReceiver.Username = PlayerData::Instance().Username;
    });
}

void ClanEventFight::ResetEnemy()
{
    // Without an enemy, both health values become 0.
    const auto *enemy = ClanEventRules::FindEnemy();
    const auto players = int(MinigameManager::Instance().Participants().size());
    enemyHealth = enemyMaxHealth =
        enemy ? ClanEventRules::CalculateEnemyHealth(enemy->EnemyHealth, players) : 0;
}

void ClanEventFight::OnDamage(const OrderedMap<std::uint8_t, int> &damages)
{
    auto &event = MinigameManager::Instance();
    if (!event.IsActiveAndLocalPlayerIsParticipating()) {
        // After leaving, only the player's own damage counts, found by the index saved in
        // `playerWhoLeft`. The experience adds up in that saved entry, so the multiplier continues
        // from the earlier total. Enemy health and progress stay as they are.
        if (const auto *damage = playerWhoLeft ? damages.Find(playerWhoLeft->second.Index) : nullptr)
            GainExperienceFromHit(playerWhoLeft->first, playerWhoLeft->second, *damage);
        return;
    }
    for (const auto &[index, damage] : damages) {
        // Calculated as `double`, in which the difference of two `int` values cannot overflow. The
        // enemy loses health even if no participant has this index.
        enemyHealth = NumericExtensions::ToInt(double(enemyHealth) - damage);
        if (auto *participant = event.FindByIndex(index)) {
            participant->LastAttackTime = Clock::Now();
            GainExperienceFromHit(event.CurrentMinigame->EventType, *participant, damage);
            participant->EventProgress =
                NumericExtensions::ToInt(double(participant->EventProgress) + damage);
        }
    }
    // Raised once after all hits, so that listeners see the complete result of the message.
    MinigameManager::OnProgress();
}

void ClanEventFight::GainExperienceFromHit(ClanEventType type, ClanEventParticipant &participant, int damage)
{
    using ClanEventRules::MaxMultipliedExperience;
    // Kept from before the hit, because both the multiplier and the check for crossing the limit
    // need the old total.
    const float previousExperience = participant.ExperienceReceived;
    const float multiplier = ClanEventRules::GetExperienceMultiplier(type, previousExperience);
    // For other players only the total is tracked. Attack style and the split into skills matter
    // only for the local player, whose skills are stored here.
    if (!PlayerData::IsOwnName(participant.Username)) {
        participant.ExperienceReceived +=
            PlayerCombatCalc::GetFullBaseExperienceForCombatHit(damage, multiplier);
        return;
    }
    auto &player = PlayerData::Instance();
    const auto gained = CombatExperience::OfHit(damage, player.GetAttackStyle(), multiplier);
    for (const auto &[skill, experience] : gained.Gains)
        player.Skills.AddExperience(skill, experience, MinigameManager::Instance().IsPageVisible);
    participant.ExperienceReceived += gained.Total;
    // True only for the hit that crosses the limit. If the limit were 1000, a hit from 990 to 1010
    // would show the toast, and the next one, from 1010, would not.
    if (type == ClanEventType::CombatBigExpDaily && previousExperience < MaxMultipliedExperience &&
        participant.ExperienceReceived >= MaxMultipliedExperience)
        Popups::ShowLocalizedToast("event", "event_experience_normalized");
}

/// Adds the local player's loot to the inventory, even after leaving the event. Shows each member's loot in a
/// toast. `loot` contains an item id and an amount for each username.
void ClanEventFight::OnLoot(const OrderedMap<std::string, ItemIdWithCost> &loot)
{
    constexpr double secondsBetweenToasts = 0.2;
    auto &event = MinigameManager::Instance();
    int toasts = 0;
    for (const auto &[username, receivedLoot] : loot) {
        // Negative ids are never looked up. Like unknown ids, they are skipped without a toast or
        // an entry in the list.
        const auto *item = receivedLoot.Item < 0 ? nullptr : ClanEventRules::FindReward(receivedLoot.Item);
        if (!item)
            continue;
        const bool isOwn = PlayerData::IsOwnName(username);
        if (isOwn)
            PlayerData::Instance().Inventory.AddItem(*item, receivedLoot.Amount, true);
        // Each toast waits 0.2 seconds longer than the one before: 0, 0.2, 0.4 and so on. Skipped
        // items do not use up a delay.
        Popups::ShowLocalizedToast("clan", "combat_loot_event_received_loot",
                                   {isOwn ? Markup::Localized("you") : Markup::Escape(username),
                                    NumberFormat::Grouped(receivedLoot.Amount),
                                    Markup::Localized(item->Name)},
                                   {.customAnimationTime = 10,
                                    .delaySeconds = secondsBetweenToasts * toasts++,
                                    .type = isOwn ? ToastType::clan_event_local_player_received_loot
                                                  : ToastType::clan_event_remote_player_received_loot});
        // Loot of someone who is not a participant still gets a toast but is not added to the
        // list.
        if (auto *lootReceiver = event.Find(username)) {
            ++lootReceiver->LootRolls;
            StoreLoot(username, receivedLoot);
        }
    }
    if (toasts > 0 && event.IsActiveAndLocalPlayerIsParticipating())
        OnDrop();
    MinigameManager::OnProgress();
}

void ClanEventFight::StoreLoot(const std::string &username, const ItemIdWithCost &receivedLoot)
{
    auto lootReceiver = std::ranges::find(lootReceivers, username, &ClanEventLootReceiver::Username);
    // `insert` returns an iterator to the new element, so `lootReceiver` is valid below even if
    // the vector has moved its elements.
    if (lootReceiver == lootReceivers.end())
        lootReceiver = lootReceivers.insert(lootReceiver, {.Username = username});
    // Each item has one stack per receiver: drops of 3 and then 5 become a single entry of 8.
    const auto stack = std::ranges::find(lootReceiver->Loot, receivedLoot.Item, &ItemIdWithCost::Item);
    if (stack == lootReceiver->Loot.end())
        lootReceiver->Loot.push_back(receivedLoot);
    else
        stack->Amount = NumericExtensions::ToInt(double(stack->Amount) + receivedLoot.Amount);
}

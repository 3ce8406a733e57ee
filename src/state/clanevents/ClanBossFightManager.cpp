#include "state/clanevents/ClanBossFightManager.h"

#include <algorithm>

#include "base/Log.h"
#include "base/MapValues.h"
#include "base/NumericExtensions.h"
#include "data/clanevents/ClanBossDatabase.h"
#include "data/clanevents/ClanEventRules.h"
#include "data/combat/CombatExperience.h"
#include "engine/Clock.h"
#include "engine/GameTime.h"
#include "engine/ServerClock.h"
#include "session/NetworkClient.h"
#include "state/ActivityManager.h"
#include "state/clan/GuildManager.h"
#include "state/clanevents/ClanBossParty.h"
#include "state/combat/AutoEatSettings.h"
#include "state/combat/FightManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/GenericPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/Popups.h"

namespace
{
/// Logs an error and returns `nullptr` if the game data does not contain the boss.
const ClanBossInfo *FindBoss(ClanEventBossType type)
{
    if (const auto *found = ClanBossDatabase::ClanBossInfos.Find(type))
        return *found;
    Log::Error("There is no clan boss " + std::to_string(int(type)));
    return nullptr;
}
} // namespace

ClanBossFightManager::ClanBossFightManager()
{
    using Manager = ClanBossFightManager;
    Subscribe(NetworkEvents::OnClanBossFightStarted, std::bind_front(&Manager::StartFight, this));
    Subscribe(NetworkEvents::OnJoinClanBossFightMidRun, std::bind_front(&Manager::Join, this));
    Subscribe(NetworkEvents::OnPlayerJoinedClanBossFightMidRun,
              [this](const PlayerJoinedClanBossFightMidRunMessage &message) {
                  if (!IsActive())
                      return;
                  AddFighter(message.NewPlayer);
                  OnFightersChanged();
              });
    Subscribe(NetworkEvents::OnClanBossPlayersAttackedEnemy,
              std::bind_front(&Manager::OnPlayersAttackedEnemy, this));
    Subscribe(NetworkEvents::OnClanBossEnemyAttackedPlayers,
              std::bind_front(&Manager::OnEnemyAttackedPlayers, this));
    Subscribe(NetworkEvents::OnPlayerLeftClanBossParty, std::bind_front(&Manager::OnPlayerLeftParty, this));
    // Renames the local player's fighter. Guests can change their name when they register during the fight.
    Subscribe(PlayerData::OnUsernameChanged, [this](const std::string &previousUsername) {
        for (auto &[id, fighter] : fighters)
            if (fighter.Username == previousUsername)
                fighter.Username = PlayerData::Instance().Username;
        OnProgress();
    });
}

double ClanBossFightManager::SharedPlayerAttackTimer() const
{
    return Clock::Now() - lastAttackTime;
}

bool ClanBossFightManager::LocalPlayerIsDead() const
{
    return std::ranges::any_of(fighters, [](const auto &entry) {
        return entry.second.IsDead && PlayerData::IsOwnName(entry.second.Username);
    });
}

bool ClanBossFightManager::SetUpFight(ClanEventBossType type,
                                      const std::vector<NetworkClanBossFightPlayer> &players,
                                      int attackSpeedMs)
{
    const auto *info = FindBoss(type);
    if (!info)
        return false;
    // Closes the popups first. Ending the player's previous fight can open a new popup, which has to stay
    // open.
    Popups::CloseAll();
    Popups::HideLoading();
    ActivityManager::OnStartedByServer(Activity::ClanBossFight);
    ClanBossParty::Instance().Clear();
    boss = info;
    task = info->CombatStatsToJobTask(PlayerData::Instance().GameMode);
    fighters.Clear();
    for (const auto &player : players)
        AddFighter(player);
    Statistics = std::make_shared<CombatSessionStatsTracker>();
    SharedPlayerAttackSpeedMs = attackSpeedMs;
    enemyHealth = task.EnemyHealth;
    lastAttackTime = Clock::Now();
    runStartTime = GameTime::Now() - ServerClock::Delay();
    groupStartTime.reset();
    hasKilled = false;
    killsWithoutLoot = 0;
    fightLoot = {};
    FightManager::Instance().Timers.StartTimers(task);
    AutoEatSettings::SendFoodSettings();
    return true;
}

void ClanBossFightManager::StartFight(const StartClanBossFightMessage &message)
{
    const auto players = message.ParticipatingPlayers.value_or(std::vector<NetworkClanBossFightPlayer>());
    if (SetUpFight(message.BossType, players, message.PlayerAttackSpeedMs))
        OnStart();
}

void ClanBossFightManager::Join(const JoinClanBossFightMidRunMessage &message)
{
    if (!SetUpFight(message.BossType, message.ParticipatingPlayers, message.PlayerAttackSpeedMs))
        return;
    enemyHealth = message.CurrentHealth;
    groupStartTime = message.RunStartTime;
    OnStart();
    if (!PopupManager::Instance().GetPopup<GenericPopup>()->IsOpen())
        Popups::ShowLocalized("entered_active_clan_boss_fight");
}

void ClanBossFightManager::EndFight()
{
    boss = nullptr;
    auto &timers = FightManager::Instance().Timers;
    if (timers.ActiveTask() == &task)
        timers.CancelTask();
    OnEnd();
}

void ClanBossFightManager::Leave() const
{
    if (boss)
        NetworkClient::SendData(LeaveClanBossFightMessage{.BossType = boss->BossType});
}

void ClanBossFightManager::AddFighter(const NetworkClanBossFightPlayer &player)
{
    fighters.Set(
        player.Id,
        {.Username = player.Username, .CurrentHealth = player.CurrentHealth, .MaxHealth = player.MaxHealth});
    Log::Info("Player " + player.Username + " joined the fight with " + std::to_string(player.CurrentHealth) +
              "/" + std::to_string(player.MaxHealth) + " HP and ID " + std::to_string(player.Id));
}

void ClanBossFightManager::OnPlayersAttackedEnemy(const ClanBossPlayersAttackedEnemyMessage &message)
{
    if (!IsActive())
        return;
    int total = 0;
    for (const auto &[id, damage] : message.PlayerDamagesByIndex) {
        total += damage;
        auto *fighter = fighters.Find(id);
        if (!fighter)
            continue;
        fighter->DamageDealt += damage;
        if (PlayerData::IsOwnName(fighter->Username)) {
            GainExperience(damage);
            Statistics->PlayerDamageDealt += damage;
        }
    }
    SharedPlayerAttackSpeedMs = message.PlayerAttackIntervalMs;
    lastAttackTime = Clock::Now();
    enemyHealth = NumericExtensions::ToInt(double(enemyHealth) - total);
    if (enemyHealth <= 0 && StartNextBoss()) {
        ++Statistics->EnemiesKilled;
        ++killsWithoutLoot;
    }
    OnPartyAttack(total);
    OnProgress();
}

bool ClanBossFightManager::StartNextBoss()
{
    const auto *clan = GuildManager::FindOurGuild();
    if (!clan || !clan->UpgradeIsUnlocked(UpgradeType::clan_upgrade_auto_clan_boss))
        return false;
    enemyHealth = task.EnemyHealth;
    hasKilled = true;
    return true;
}

void ClanBossFightManager::GainExperience(int damage) const
{
    auto &player = PlayerData::Instance();
    for (const auto &[skill, amount] : CombatExperience::OfHit(damage, player.GetAttackStyle()).Gains)
        player.Skills.AddExperience(skill, amount, IsPageVisible);
}

void ClanBossFightManager::OnEnemyAttackedPlayers(const ClanBossEnemyAttackedPlayersMessage &message)
{
    if (!IsActive())
        return;
    for (const auto &[id, hit] : message.PlayerDamagesByIndex)
        if (auto *fighter = fighters.Find(id))
            ApplyHit(*fighter, hit);
        else
            Log::Error("Player attacked by boss but doesn't exist: " + std::to_string(id));
    for (const auto id : message.PlayersKilledById)
        if (auto *fighter = fighters.Find(id)) {
            fighter->IsDead = true;
            fighter->CurrentHealth = 0;
            Popups::ShowLocalizedToast("clan", "clan_boss_fight_death", {fighter->Username});
        }
    FightManager::Instance().Timers.ResetEnemyTimer();
    OnEnemyAttack(message);
    OnProgress();
}

void ClanBossFightManager::ApplyHit(ClanBossFighter &fighter, const DamageTakenAndCurrentHealth &hit)
{
    fighter.CurrentHealth = hit.CurrentHealth;
    fighter.DamageTaken += hit.DamageTaken;
    if (!PlayerData::IsOwnName(fighter.Username))
        return;
    auto &player = PlayerData::Instance();
    if (const auto *food = ItemDatabase::FindItem(hit.ConsumedFoodItemId); food && hit.ConsumedFoodItemId > 0)
        player.Inventory.RemoveItem(*food, 1);
    Statistics->PlayerDamageTaken += hit.DamageTaken;
    player.Equipment.TryUseDefensiveAmmunition(task);
}

void ClanBossFightManager::OnPlayerLeftParty(const LeaveClanBossFightMessage &message)
{
    if (!IsActive())
        return;
    const auto username = message.Username.value_or("");
    if (PlayerData::IsOwnName(username)) {
        if (message.LeaveReason == ClanBossLeaveReason::DefeatedByBoss)
            Popups::ShowLocalized("defeated_by_clan_boss", {Markup::Localized(task.Name)},
                                  {.Kind = MessageKind::Death});
        return EndFight();
    }
    const auto leavingFighter =
        std::ranges::find(fighters, username, [](const auto &entry) { return entry.second.Username; });
    if (leavingFighter == fighters.end())
        return;
    fighters.Remove(FighterId(leavingFighter->first));
    OnFightersChanged();
}

void ClanBossFightManager::ApplyLoot(const ClanBossDefeatedMessage &message)
{
    std::vector<ClanBossLoot> validLoot;
    bool allLootFits = true;
    for (const auto &receivedLoot : message.Loot) {
        const auto *item = ClanEventRules::FindReward(receivedLoot.ItemId);
        if (!item)
            continue;
        validLoot.push_back(receivedLoot);
        if (PlayerData::IsOwnName(receivedLoot.Username))
            allLootFits &= PlayerData::Instance().Inventory.AddItem(*item, receivedLoot.ItemAmount, true);
        auto &amount =
            FindOrAdd(FindOrAdd(fightLoot.ItemsByUsername, receivedLoot.Username), receivedLoot.ItemId);
        amount = NumericExtensions::ToInt(double(amount) + receivedLoot.ItemAmount);
    }
    if (!allLootFits)
        Popups::ShowLocalizedToast("clan", "minigame_rewards_wait");
    ++fightLoot.Kills;
    fightLoot.MostRecent = validLoot;
    bossOfFightLoot = FindBoss(message.BossType);
    OnLootReceived();
    ApplyKill(validLoot); // Also after the fight, because the last kill's loot can arrive later.
}

void ClanBossFightManager::ApplyKill(const std::vector<ClanBossLoot> &loot)
{
    ++Statistics->EnemiesKilled;
    PlayerData::Instance().Exterminating.AddKills(task, 1, int(fighters.Size()));
    for (const auto &receivedLoot : loot)
        if (PlayerData::IsOwnName(receivedLoot.Username))
            Statistics->AddLoot(receivedLoot.ItemId, receivedLoot.ItemAmount);
    if (!IsActive())
        return;
    if (LocalPlayerIsDead())
        Popups::ShowLocalizedToast("clan", "dead_uneligible_for_loot");
    if (killsWithoutLoot > 0)
        --killsWithoutLoot; // Health is not reset: the players may already have attacked the next boss.
    else
        StartNextBoss(); // The boss died although it still had health on this client.
    for (auto &[id, fighter] : fighters) {
        fighter.IsDead = false;
        fighter.CurrentHealth = fighter.MaxHealth;
    }
    OnProgress();
}

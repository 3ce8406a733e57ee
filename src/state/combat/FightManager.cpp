#include "state/combat/FightManager.h"

#include "base/Log.h"
#include "data/skilling/TaskDatabase.h"
#include "engine/LocalizationManager.h"
#include "session/NetworkClient.h"
#include "session/Requests.h"
#include "state/ActivityManager.h"
#include "state/account/Achievements.h"
#include "state/combat/AutoEatSettings.h"
#include "state/combat/BossKeyManager.h"
#include "state/combat/CombatTeamManager.h"
#include "state/player/PlayerData.h"
#include "state/player/UpgradeManager.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/TutorialState.h"
#include "ui/popups/Popups.h"

using Stage = CombatStateManager::Stage;

namespace
{
void WarnAboutWeapon()
{
    const auto &player = PlayerData::Instance();
    const auto *weapon = player.Equipment.TryGetItemInEquipmentSlot(EquipmentSlot::RightHand);
    if (!weapon)
        return;
    if (weapon->WeaponType == WeaponType::Outstanding)
        Achievements::Unlock(AchievementType::EnterCombatWithOutstandingWeapon);
    constexpr int maxBeginnerLevel = 9;
    if (weapon->WeaponClass == WeaponClassType::Staff && player.GetLevel(Skill::Magic) <= maxBeginnerLevel &&
        player.EquipmentBonuses.TotalMagicAccuracyBonus() < 0)
        Popups::ShowLocalized("negative_magic_bonus_warning");
}

void UnlockAchievements(const JobTask &victim)
{
    if (victim.Name.find("dragon") != std::string::npos)
        Achievements::Unlock(AchievementType::KillDragon);
    if (victim.IsBoss)
        Achievements::Unlock(AchievementType::KillBoss);
}
} // namespace

FightManager::FightManager()
{
    Subscribe(OnKill, [](const JobTask &monster, int) { UnlockAchievements(monster); });
    Subscribe(NetworkEvents::OnStartCombat,
              std::bind_front(&FightManager::OnReceiveCombatConfirmation, this));
    Subscribe(NetworkEvents::OnPlayerHitsEnemy, std::bind_front(&FightManager::OnPlayerHitEnemy, this));
    Subscribe(NetworkEvents::OnEnemyHitsPlayer, std::bind_front(&FightManager::OnEnemyHitPlayer, this));
    Subscribe(NetworkEvents::OnItemSpecialEffectsActivated,
              [this](const auto &effects) { OnItemEffects(self, effects); });
    Subscribe(NetworkEvents::OnKronosExtraLootTriggered, std::bind_front(&FightManager::OnKronosLoot, this));
    Subscribe(NetworkEvents::OnYoinkUpgradeProc, [this] { OnYoink(); });
    Subscribe(NetworkEvents::OnEndCombat, std::bind_front(&FightManager::OnEndCombatReceived, this));
    Subscribe(TutorialState::OnStageChanged, [this] {
        if (!TutorialState::IsCompleted())
            return;
        ClearCombatLogic();
        Loot.EndFight(); // The server has removed the loot that was not collected.
    });
    Subscribe(PlayerExterminating::OnStartCombat, [this](const JobTask &monster) {
        // The player has left the fight, but the server does not know that yet and continues with another
        // monster.
        if (HasJustLeft())
            serverFight.Monster = &monster;
    });
    // Ends the fight on the client when the login data is loaded again, because this data already includes
    // the results of the fight. If the fight continues on the server, it is then set up again.
    Subscribe(PlayerData::OnLoginDataReloaded, [this] {
        if (IsRunning())
            EndCombat(false);
    });
    SubscribeToGroupEvents();
}

double FightManager::RespawnTimer() const
{
    return std::max(0.0, respawnTime - Clock::Now());
}

void FightManager::Setup(const JobTask &monster)
{
    CancelRequest();
    state.UpdateState(Stage::Lobby, &monster);
    Log::Info("Set up combat task: " + monster.Name);
}

bool FightManager::SendCombatRequestToServer()
{
    // Does nothing if the fight is running or already requested. A second request would restart the fight and
    // lose its loot.
    if (!Task() || IsRunning() ||
        (state.IsRequested() && Requests::ShowLoadingIfUnanswered<StartCombatMessage>()))
        return false;
    return ActivityManager::Begin(Activity::Fight, [this] {
        const auto eatPercentage = AutoEatSettings::GetEatPercentage();
        NetworkClient::SendData(StartCombatMessage{.TaskId = Task()->TaskId,
                                                   .EatPercentage = eatPercentage,
                                                   .UsingPickyEater = AutoEatSettings::UsingPickyEater()});
        Log::Info("Sent combat request to server. Eat percentage: " + std::to_string(eatPercentage));
        state.UpdateState(Stage::Requested, Task());
    });
}

void FightManager::ClearCombatLogic()
{
    CancelRequest();
    ClearFight();
}

/// Cancels a fight that the client has requested. The server may already have started it, and ends it when it
/// receives this message.
void FightManager::CancelRequest()
{
    if (state.IsRequested())
        NetworkClient::SendData(EndCombatMessage());
}

void FightManager::OnReceiveCombatConfirmation(const StartCombatMessage &message)
{
    Log::Info(std::string("Received combat confirmation from server. Starting combat. Task null: ") +
              (Task() ? "False" : "True"));
    const auto *monster = TaskDatabase::FindTask(TaskType::Combat, message.TaskId);
    if (!monster)
        return Log::Error("The server announced a fight against the unknown monster " +
                          std::to_string(message.TaskId));
    const auto &stats = message.TeamMemberStats;
    if (const auto request = Requests::GetAnsweredRequest<StartCombatMessage>(); request && !stats)
        AutoEatSettings::OnConfirmed(*request);
    if (stats && IsRunning())
        return;
    Loot.EmptyBag(); // The server empties its loot bag too.
    if (IsRunning()) // Two requests were sent, and the second one restarts the fight.
        EndCombat(false);
    auto group = stats ? CombatTeamManager::Instance().Team() : nullptr;
    if (group && group->Members().size() < stats->size())
        group.reset(); // The message is about a group that the player has left for another one.
    const bool hasLeft = stats ? !group : Requests::CountUnanswered<EndCombatMessage>();
    if (group)
        group->UpdateStats(*stats);
    else if (stats)
        group = std::make_shared<CombatTeam>(*stats, *monster);
    serverFight = ServerFight{monster, group, message.AttackStyleWeakness, monster->EnemyHealth};
    if (!stats && !Requests::CountUnanswered<CreateCombatTeamMessage>())
        CombatTeamManager::Instance().CancelLobby(); // The player was the only member.
    if (hasLeft)
        return ApplyFightStart();
    Begin();
}

void FightManager::ImmediatelyBeginCombat(const JobTask &monster)
{
    FinishHit();
    ClearFight();
    serverFight = ServerFight{&monster, nullptr, monster.AttackStyleWeakness, monster.EnemyHealth};
    Begin();
}

void FightManager::Begin()
{
    const auto *monster = serverFight.Monster;
    const auto group = serverFight.Group;
    ApplyFightStart();
    Statistics = std::make_shared<CombatSessionStatsTracker>();
    Loot.BeginFight();
    Protection.SetupCombat(*monster);
    Timers.StartTimers(*monster);
    for (const auto &fighter : group ? group->Members() : std::vector{self})
        Timers.AddTimer(*fighter);
    WarnAboutWeapon();
    if (group)
        PrepareGroupFight(*group); // sends the auto-eat threshold, which the fight page shows when it opens
    state.UpdateState(Stage::Fighting, monster);
    UpdateOwnHealth();
    OnBegin();
    Log::Info("Started combat. Task: " + monster->Name);
}

/// Ends the player's previous activity, because the server has started a fight. Also locks the boss again,
/// because a boss key is valid for only one fight. Called even if the player has already left the fight.
void FightManager::ApplyFightStart()
{
    const auto &username = PlayerData::Instance().Username;
    self = serverFight.Group ? serverFight.Group->Find(username) : nullptr;
    if (!self)
        self = std::make_shared<CombatTeamPlayer>(CombatTeamPlayer{.Username = username});
    ActivityManager::OnStartedByServer(Activity::Fight);
    const bool leads = !serverFight.Group || serverFight.Group->LocalPlayerIsTeamLeader();
    serverFight.UsesOwnKey = leads && serverFight.Monster->ItemIdRequired > 0; // Only the leader uses a key.
    if (serverFight.UsesOwnKey)
        BossKeyManager::Instance().LockBoss(*serverFight.Monster);
}

void FightManager::OnPageVisibilityChanged(bool isVisible)
{
    state.OnPageVisibilityChanged(isVisible);
    if (isVisible || !IsRunning() || TutorialState::IsCompleted())
        return;
    ClearCombatLogic();
    serverFight = {}; // The tutorial lets the player start the fight again.
}

/// Handles the end of a fight on the server. A group fight continues after a member's death until this
/// message arrives.
void FightManager::OnEndCombatReceived(const EndCombatMessage &message)
{
    Log::Info("CombatStateManager Combat ended");
    FinishHit();
    if (!Task() || HasJustLeft()) { // The player may already be in another monster's lobby.
        serverFight = {};
        return;
    }
    const bool isDeath = message.Reason == CombatEndReason::Death;
    const auto username = message.Username.value_or("");
    const bool isOwnDeath = isDeath && PlayerData::IsOwnName(username);
    const bool isAlive = !isOwnDeath && self->CurrentHealth > 0;
    if (isOwnDeath)
        PlayerData::Instance().HandleDeath(true);
    if (!isAlive) // A dead player loses the loot in the bag.
        EndCombat(false);
    else if (EndWithLoot(false))
        return;
    if (isDeath || message.Reason == CombatEndReason::Leave)
        Popups::ShowLocalized(isDeath ? "team_death" : "team_disconnection", {username},
                              {.Kind = isOwnDeath ? MessageKind::Death : MessageKind::FightOver});
    else
        Log::Warning("Combat ended due to a reason that's not defined on the client!");
}

void FightManager::EndCombat(bool manualLeave)
{
    FinishHit(); // The last hit may have killed the player.
    if (!Task())
        return;
    const auto group = Group();
    ClearFight();
    Loot.EndFight();
    OnEndCombat();
    if (group)
        OnGroupFightOver(group);
    if (manualLeave)
        NetworkClient::SendData(EndCombatMessage());
    else
        serverFight = {};
}

bool FightManager::EndWithLoot(bool manualLeave, bool serverKeepsRest)
{
    auto remainingLoot = Loot.CollectBeforeEnd();
    EndCombat(manualLeave);
    if (remainingLoot.empty())
        return false;
    if (serverKeepsRest)
        remainingLoot += "<br><br>" + LocalizationManager::GetLocalizedValue("minigame_rewards_wait");
    // Opened last, so that the list of remaining loot is on top of the group's popups. Stays open if the game
    // switches to another page.
    Popups::ShowLocalized("loot_left_behind", {Markup::TrustedText(remainingLoot)},
                          {.KeepOnTabChange = true});
    return true;
}

void FightManager::ClearFight()
{
    CombatTeamManager::Instance().CancelLobby();
    // A clan boss fight and its timers continue while the player looks at another monster.
    if (const auto *timedMonster = Timers.ActiveTask(); !timedMonster || !timedMonster->IsClanBoss)
        Timers.CancelTask();
    respawnTime = 0;
    delayedEffects.reset();
    respawn.Stop();
    effectDelay.Stop();
    state.UpdateState(Stage::None);
}

void FightManager::LeaveWithLoot()
{
    const auto leave = [] {
        Instance().Loot.CollectAndLeave([] {
            Instance().EndCombat(true);
            if (Instance().state.IsPageVisible())
                NavigationManager::Instance().SelectTab(Content::HomePage);
        });
    };
    if (!Task()->IsBoss)
        return leave();
    const bool costsKey = CostsOwnKey();
    const auto confirm = [=] {
        if (!costsKey && Instance().CostsOwnKey()) // The next boss has appeared while the dialog was open.
            Instance().LeaveWithLoot();
        else
            leave();
    };
    Popups::Ask(costsKey ? "leave_boss_fight_confirmation" : "are_you_sure", IfStillRunning(confirm),
                {.actionKey = "leave_fight", .dangerous = true});
}

bool FightManager::CostsOwnKey() const
{
    // Between two boss fights, a single player gets the next fight's key back.
    const bool keepsKey = !serverFight.Group && RespawnTimer() > 0;
    return IsRunning() && serverFight.UsesOwnKey && !keepsKey;
}

/// Returns a function that calls `action` only if the current fight is still running.
std::function<void()> FightManager::IfStillRunning(std::function<void()> action) const
{
    return [fight = Statistics, action = std::move(action)] {
        if (Exists() && Instance().IsRunning() && Instance().Statistics == fight)
            action();
    };
}

bool FightManager::CanEndBossRun() const
{
    if (!IsRunning() || !Task()->IsBoss || serverFight.IsLastOfRun)
        return false;
    const auto group = Group();
    return group ? group->LocalPlayerIsTeamLeader()
                 : UpgradeManager::Instance().IsUnlocked(UpgradeType::upgrade_boss_slayer);
}

void FightManager::OnBossRunEnds()
{
    serverFight.IsLastOfRun = true;
    Popups::ShowLocalizedToast("combat", "combat_run_will_end");
}

void FightManager::EndBossRun()
{
    serverFight.IsLastOfRun = true;
    NetworkClient::SendData(EndBossRunMessage());
    if (!Group()) // In a group, the server notifies all members, including this player.
        Popups::ShowLocalizedToast("combat", "combat_will_end_after_the_next_death");
}

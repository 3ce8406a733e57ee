#include "server/clanevents/ClanBosses.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "base/MapValues.h"
#include "engine/AtTime.h"
#include "engine/GameTime.h"
#include "messages/DebugMessages.h"
#include "server/combat/CombatGroups.h"
#include "server/combat/PvmStats.h"
#include "server/party/RewardDelivery.h"

namespace
{
constexpr double SecondsUntilRejoin = 60; ///< how long a player who died has to wait

const ClanBossInfo &GetBoss(ClanEventBossType type)
{
    if (const auto *boss = ClanBossDatabase::ClanBossInfos.Find(type))
        return **boss;
    throw ClanRequestError();
}

bool HasRequiredKills(const Player &player, const ClanBossInfo &boss)
{
    return std::ranges::all_of(boss.GetPvmStatRequirements(player.GameMode), [&](const auto &required) {
        return ValueOr(player.Kills, required.StatType) >= required.Requirement;
    });
}
} // namespace

BossParty::BossParty(std::string clanName, const ClanBossInfo &boss)
    : Party(std::numeric_limits<std::uint8_t>::max()), ClanName(std::move(clanName)), Boss(boss)
{
}

ClanBosses::ClanBosses(Clans &clans, World &world, GameServer &gameServer, Parties &parties,
                       ClanEvents &events, Exterminating &exterminating, Random &random)
    : clans(clans), gameServer(gameServer), parties(parties), bossParties(gameServer), events(events),
      exterminating(exterminating), random(random), modifiers(world)
{
    AddPartyHandlers();
    AddModifierHandlers();
    for (auto *event : {&gameServer.OnActivityStarted, &gameServer.OnSignedOut, &events.OnEventStarted})
        subscriptions.Subscribe(*event, std::bind_front(&ClanBosses::RemoveAndNotify, this));
    subscriptions.Subscribe(events.OnEventStarted, std::bind_front(&Parties::Leave, &bossParties));
    subscriptions.Subscribe(parties.OnJoined, [this](Party &party, Player &player) {
        if (!dynamic_cast<CombatGroup *>(&party))
            bossParties.Leave(player);
    });
    subscriptions.Subscribe(clans.OnLeft, [this](Player &player) {
        bossParties.Leave(player);
        RemoveAndNotify(player);
    });
}

void ClanBosses::AddPartyHandlers()
{
    using enum ClanRight;
    subscriptions.Subscribe(bossParties.OnLeft, std::bind_front(&ClanBosses::OnLeftParty, this));
    clans.Handle<JoinClanBossFightMessage>(Member, [this](Clan &clan, Player &player, const auto &request) {
        Join(clan, player, request.BossType);
    });
    clans.Handle<InviteClanToBossFightMessage>(
        Member, [this](Clan &clan, Player &player, const auto &) { Invite(clan, player); });
    clans.Handle<StartClanBossFightMessage>(
        Member, [this](Clan &clan, Player &player, const auto &) { Start(clan, player); });
    gameServer.Handle<LeaveClanBossFightMessage>([this](auto &session, const auto &) {
        bossParties.Leave(*session.Player);
        RemoveAndNotify(*session.Player);
    });
}

void ClanBosses::AddModifierHandlers()
{
    clans.Handle<RequestClanBossInfoMessage>(ClanRight::Member, [this](Clan &clan, Player &player,
                                                                       const auto &request) {
        const auto *fight = FindRunningFight(clan.Name(), request.BossType);
        gameServer.Notify(player, RequestClanBossInfoMessage{
                                      .BossType = request.BossType,
                                      .Stats = PvmStats::Of(player),
                                      .ActiveModifiers = modifiers.GetTiers(clan, GetBoss(request.BossType)),
                                      .PlayersInFight = std::uint8_t(fight ? fight->Fighters().size() : 0)});
    });
    clans.Handle<ClanBossModifierStatesMessage>(
        ClanRight::Member, [this](Clan &clan, Player &player, const auto &request) {
            gameServer.Notify(player, ClanBossModifierStatesMessage{.BossType = request.BossType,
                                                                    .ActiveModifiers = modifiers.GetTiers(
                                                                        clan, GetBoss(request.BossType))});
        });
    clans.Handle<ClanBossPurchaseModifierMessage>(ClanRight::Admin,
                                                  std::bind_front(&ClanBosses::BuyModifier, this));
    gameServer.Handle<DebugResetClanBossModifiers>(
        [this](auto &session, const auto &) { ClearModifiers(*session.Player); });
}

void ClanBosses::BuyModifier(Clan &clan, const Player &player, const ClanBossPurchaseModifierMessage &request)
{
    const auto &boss = GetBoss(request.BossType);
    const auto bought = modifiers.GetTiers(clan, boss);
    const auto *tier = bought.Find(request.ModifierType);
    const auto *next = tier ? boss.FindTier(request.ModifierType, *tier + 1) : nullptr;
    if (!next || clan.Guild.ClanCredits < next->CreditCost)
        throw ClanRequestError();
    clan.Guild.DeductClanCredits(next->CreditCost);
    modifiers.BuyNextTier(clan, boss, request.ModifierType);
    clans.Notify(clan, ClanBossPurchaseModifierPurchasedMessage{.Username = player.Username,
                                                                .BossType = request.BossType,
                                                                .ModifierType = request.ModifierType,
                                                                .NewTier = next->Tier});
}

// Finding fights and parties

BossFight *ClanBosses::FindByPlayer(const Player &player)
{
    const auto found = std::ranges::find_if(running, [&](const auto &fight) { return fight->Find(player); });
    return found == running.end() ? nullptr : found->get();
}

ClanEventBossType ClanBosses::BossOf(const Player &player)
{
    const auto *fight = FindByPlayer(player);
    return fight ? fight->Info.BossType : ClanEventBossType::None;
}

std::vector<Player *> ClanBosses::PartnersOf(const Player &player)
{
    if (const auto *fight = FindByPlayer(player))
        return fight->Players();
    const auto *party = bossParties.FindByPlayer<BossParty>(player);
    return party ? party->Players() : std::vector<Player *>();
}

ClanBosses::RunningFight *ClanBosses::FindRunningFight(const std::string &clanName, ClanEventBossType type)
{
    const auto found = std::ranges::find_if(running, [&](const auto &fight) {
        return fight->ClanName == clanName && fight->Info.BossType == type;
    });
    return found == running.end() ? nullptr : found->get();
}

void ClanBosses::ClearModifiers(const Player &player)
{
    if (const auto *clan = clans.FindByPlayer(player))
        modifiers.Clear(*clan);
}

// Parties that wait for a fight

void ClanBosses::Join(Clan &clan, Player &player, ClanEventBossType type)
{
    const auto &boss = GetBoss(type);
    if (events.FindByPlayer(player))
        throw ClanRequestError(ErrorType::NeedToLeaveGuildEventToDoThis);
    if (FindByPlayer(player) || !HasRequiredKills(player, boss))
        throw ClanRequestError();
    const auto death = deathTimes.find(&player);
    const double secondsToWait =
        death == deathTimes.end() ? 0 : death->second + SecondsUntilRejoin - Clock::Now();
    if (secondsToWait > 0)
        gameServer.Notify(
            player, RecentlyDiedToClanBossMessage{.SecondsUntilCanRejoin = int(std::ceil(secondsToWait))});
    else if (auto *fight = FindRunningFight(clan.Name(), type))
        EnterFight(*fight, player);
    else
        EnterParty(clan, player, boss);
}

void ClanBosses::EnterParty(const Clan &clan, Player &player, const ClanBossInfo &boss)
{
    if (!parties.FindByPlayer<CombatGroup>(player))
        parties.Leave(player);
    const auto all = bossParties.All<BossParty>();
    const auto found = std::ranges::find_if(all, [&](const auto *party) {
        return party->ClanName == clan.Name() && party->Boss.BossType == boss.BossType;
    });
    auto &party = found == all.end() ? bossParties.Create<BossParty>(player, clan.Name(), boss) : **found;
    if (!party.Find(player))
        bossParties.Join(party, player);

    JoinClanBossFightMessage message{.Username = player.Username, .BossType = boss.BossType};
    message.ExistingParticipants.emplace();
    for (const auto *member : party.Players())
        message.ExistingParticipants->push_back(member->Username);
    for (const auto *member : party.Players())
        gameServer.Notify(*member, message);
}

void ClanBosses::OnLeftParty(Party &party, Player &player)
{
    const auto *leftParty = dynamic_cast<BossParty *>(&party);
    if (!leftParty || isStarting)
        return;
    const LeaveClanBossFightMessage message{.Username = player.Username,
                                            .BossType = leftParty->Boss.BossType,
                                            .LeaveReason = ClanBossLeaveReason::PlayerLeft};
    for (const auto *member : leftParty->Players())
        gameServer.Notify(*member, message);
    gameServer.Notify(player, message);
}

void ClanBosses::Invite(Clan &clan, const Player &player)
{
    const auto *party = bossParties.FindByPlayer<BossParty>(player);
    if (!party)
        throw ClanRequestError();
    clans.Invite(clan, player,
                 InviteClanToBossFightMessage{.Username = player.Username, .BossType = party->Boss.BossType});
}

// Running fights

void ClanBosses::Start(const Clan &clan, const Player &player)
{
    auto *party = bossParties.FindByPlayer<BossParty>(player);
    if (!party || party->ClanName != clan.Name())
        throw ClanRequestError();
    const auto &boss = party->Boss;
    const auto players = bossParties.PrepareStart(*party, player);
    auto &fight = *running.emplace_back(
        std::make_unique<RunningFight>(clan.Name(), boss, players.front()->GameMode, random));
    isStarting = true;
    for (auto *member : players) {
        bossParties.Leave(*member);
        parties.Leave(*member);
    }
    isStarting = false;
    for (auto *member : players) {
        // Ends the member's previous fight, but keeps its loot, which the client is about to collect.
        gameServer.OnActivityStarted(*member);
        fight.Join(*member);
    }
    fight.StartTime = GameTime::Now();
    fight.BossAppeared = Clock::Now();
    fight.NextAttack = Clock::Now() + SecondsBetweenAttacks(fight);
    fight.NextEnemyAttack = Clock::Now() + fight.Boss.EnemyAttackInterval / 1000.0;
    Notify(fight, StartClanBossFightMessage{.ParticipatingPlayers = fight.Describe(),
                                            .BossType = boss.BossType,
                                            .PlayerAttackSpeedMs = int(SecondsBetweenAttacks(fight) * 1000)});
    fight.Attacks.Start(Run(fight));
}

void ClanBosses::EnterFight(RunningFight &fight, Player &player)
{
    bossParties.Leave(player);
    parties.Leave(player);
    gameServer.OnActivityStarted(player);
    const auto otherPlayers = fight.Players();
    const auto joined = fight.Join(player).Describe();
    gameServer.Notify(player, JoinClanBossFightMidRunMessage{.ParticipatingPlayers = fight.Describe(),
                                                             .BossType = fight.Info.BossType,
                                                             .PlayerAttackSpeedMs =
                                                                 int(SecondsBetweenAttacks(fight) * 1000),
                                                             .CurrentHealth = fight.EnemyHealth,
                                                             .RunStartTime = fight.StartTime});
    for (const auto *other : otherPlayers)
        gameServer.Notify(*other, PlayerJoinedClanBossFightMidRunMessage{.NewPlayer = joined});
}

double ClanBosses::SecondsBetweenAttacks(const RunningFight &fight)
{
    const int milliseconds =
        modifiers.GetValue(*clans.Find(fight.ClanName), fight.Info, ClanBossModifierType::AttackSpeed);
    return std::max(1, milliseconds) / 1000.0;
}

/// Runs the attacks of both sides until the fight ends. The time of each attack depends on the previous one
/// and not on the frame, so that a late frame does not delay later attacks.
Routine<> ClanBosses::Run(RunningFight &fight)
{
    for (;;) {
        co_await AtTime(std::min(fight.NextAttack, fight.NextEnemyAttack));
        if (fight.IsLost()) // the last living player has left
            co_return End(fight, ClanBossLeaveReason::DefeatedByBoss);
        if (fight.NextEnemyAttack < fight.NextAttack) {
            AttackPlayers(fight);
            continue;
        }
        AttackBoss(fight);
        if (fight.EnemyHealth <= 0 && !ContinueAfterKill(fight))
            co_return End(fight, ClanBossLeaveReason::BossDefeated);
    }
}

void ClanBosses::AttackBoss(RunningFight &fight)
{
    const double seconds = SecondsBetweenAttacks(fight);
    fight.NextAttack += seconds;
    const auto damages = fight.AttackBoss();
    gameServer.OnChangeToSave();
    Notify(fight, ClanBossPlayersAttackedEnemyMessage{.PlayerDamagesByIndex = damages,
                                                      .PlayerAttackIntervalMs = int(seconds * 1000)});
}

void ClanBosses::AttackPlayers(RunningFight &fight)
{
    fight.NextEnemyAttack += std::max(1, fight.Boss.EnemyAttackInterval) / 1000.0;
    const auto attack = fight.AttackPlayers();
    Notify(fight, ClanBossEnemyAttackedPlayersMessage{.PlayerDamagesByIndex = attack.Hits,
                                                      .PlayersKilledById = attack.Killed});
    if (attack.Killed.empty())
        return;
    for (const auto &fighter : fight.Fighters())
        if (std::ranges::count(attack.Killed, fighter.Id) > 0)
            deathTimes[fighter.Player] = Clock::Now();
    Notify(fight,
           ClanBossPlayerDiedMessage{.PlayersKilledById = attack.Killed, .IsEveryoneDead = fight.IsLost()});
}

bool ClanBosses::ContinueAfterKill(RunningFight &fight)
{
    const auto &clan = *clans.Find(fight.ClanName);
    const ClanBossDefeatedMessage victory{.BossType = fight.Info.BossType,
                                          .Loot = fight.RollLootAndRestart(modifiers.GetValue(
                                              clan, fight.Info, ClanBossModifierType::LootRolls))};
    Notify(fight, victory);
    for (auto *player : fight.Players()) {
        for (const auto &loot : victory.Loot)
            if (loot.Username == player->Username)
                RewardDelivery::Award(*player, loot.ItemId, loot.ItemAmount);
        deathTimes.erase(player);
        ++FindOrAdd(player->Kills, fight.Boss.PvmStatType);
        exterminating.CountKill(*player, fight.Boss, int(fight.Fighters().size()));
    }
    OnKill(clan, fight.Boss, int((Clock::Now() - fight.BossAppeared) * 1000));
    fight.BossAppeared = Clock::Now();
    return clan.Guild.UpgradeIsUnlocked(UpgradeType::clan_upgrade_auto_clan_boss);
}

void ClanBosses::End(RunningFight &fight, ClanBossLeaveReason reason)
{
    for (const auto *player : fight.Players())
        gameServer.Notify(*player, LeaveClanBossFightMessage{.Username = player->Username,
                                                             .BossType = fight.Info.BossType,
                                                             .LeaveReason = reason});
    std::erase_if(running, [&](const auto &other) { return other.get() == &fight; });
}

void ClanBosses::RemoveAndNotify(Player &player)
{
    auto *fight = FindByPlayer(player);
    if (!fight)
        return;
    Notify(*fight, LeaveClanBossFightMessage{.Username = player.Username,
                                             .BossType = fight->Info.BossType,
                                             .LeaveReason = ClanBossLeaveReason::PlayerLeft});
    fight->Leave(player);
    if (fight->Fighters().empty())
        std::erase_if(running, [&](const auto &other) { return other.get() == fight; });
}

#include "state/raids/RaidManager.h"

#include <algorithm>

#include "base/EnumKey.h"
#include "base/Log.h"
#include "data/items/ItemDatabase.h"
#include "engine/Clock.h"
#include "engine/GameTime.h"
#include "engine/ServerClock.h"
#include "session/NetworkEvents.h"
#include "state/ActivityManager.h"
#include "state/chat/ChatboxManager.h"
#include "state/market/PlayerItemSendSuggestions.h"
#include "state/player/PlayerData.h"
#include "state/raids/RaidsLobbyManager.h"
#include "ui/popups/Popups.h"

RaidManager::RaidManager()
{
    Subscribe(NetworkEvents::OnRaidPhaseStarted, [this](RaidPhase phase) { OnPhaseStarted(phase); });
    Subscribe(NetworkEvents::OnPlayerLeftRaidsLobby, [this](const auto &message) { OnPlayerLeft(message); });
    Subscribe(NetworkEvents::OnRaidPartyDefeated, [this] { OnPartyDefeated(); });
    Subscribe(NetworkEvents::OnRaidEnded, [this](const auto &message) { OnEndRun(message); });
    SubscribeToPreparation();
    SubscribeToBattles();
}

bool RaidManager::ItemWillBeConsumed(const Item &item) const
{
    return raid && raid->IsCitadel() && CitadelFortress::ItemWillBeConsumed(item);
}

void RaidManager::StartRaid(std::vector<RaidPlayerInfoToRelayToJoiningPlayer> party,
                            const RaidsLevelInfo *level, const StartRaidMessage &message)
{
    if (!level || party.empty() || message.Nodes.empty())
        return Log::Error("A raid cannot start without a level, a party and nodes");
    Log::Info("Starting raid: " + level->LevelId + " with " + std::to_string(party.size()) + " players.");
    party.resize(std::min(party.size(), RaidsLobbyManager::MAX_MEMBERS));
    if (raid)
        EndRaid();
    raid.reset(new RunningRaid{.LevelInfo = *level, .Nodes = RaidNodes(message.Nodes)});
    raid->Vault = RaidVault(level->RaidType, party.size());
    raid->StartTime = GameTime::Now() - ServerClock::Delay();
    for (const auto &member : party) {
        raid->Players.push_back(std::make_shared<RaidPlayer>(member.Username, member.MaxHealth));
        if (!raid->Players.back()->IsLocalPlayer())
            PlayerItemSendSuggestions::Instance().AddPlayerSuggestion(member.Username);
    }
    if (level->RaidType == RaidType::GuardiansOfTheCitadel)
        raid->Fortress.emplace(*level,
                               CitadelFortress::PerEnemyType{message.MeleeEnemies, message.ArcheryEnemies,
                                                             message.MagicEnemies});
    ActiveRaidType = level->RaidType;
    TaskChoice.Clear();
    BeginPreparation(level->PreparationTimeSeconds);
    ActivityManager::OnStartedByServer(Activity::Raid, true);
    ChatboxManager::Instance().SetupChannel(ChannelId::raid);
    OnRaidBegan();
}

void RaidManager::BeginPreparation(int seconds)
{
    raid->PreparationEnd = GameTime::Now() - ServerClock::Delay() + std::chrono::seconds(seconds);
}

/// Begins the raid's next preparation. In the citadel raid, also begins battles. In other raids,
/// `OnCombatStarted` does that.
void RaidManager::OnPhaseStarted(RaidPhase phase)
{
    if (!raid || phase == RaidPhase::InitialPreparation ||
        (!raid->IsCitadel() && phase != RaidPhase::SubsequentPreparation))
        return;
    StartNextNode();
    if (RaidNodes::IsPreparation(phase))
        BeginPreparation(raid->LevelInfo.SubsequentPreparationTimeSeconds);
    raid->LastAttackTimeOfEnemies = raid->LastAttackTimeOfFortress = Clock::Now();
    OnNodeChanged();
}

void RaidManager::StartNextNode()
{
    raid->Nodes.Advance();
    for (const auto &player : raid->Players)
        player->OnNodeFinished();
    if (raid->IsCitadel())
        return;
    const auto phase = EnumKey(raid->Nodes.GetCurrentPhase());
    Popups::ShowLocalizedToast("raid", "raid_phase_ended_new_phase", {Markup::Localized(phase)});
}

/// Removes a member from the raid. The index of each following member decreases by 1.
void RaidManager::OnPlayerLeft(const LeaveRaidLobbyMessage &message)
{
    if (!raid)
        return;
    const auto leavingPlayer = raid->Find(message.Username.value_or(""));
    if (!leavingPlayer)
        return;
    if (leavingPlayer->IsLocalPlayer()) {
        EndRaid();
        return;
    }
    std::erase(raid->Players, leavingPlayer);
    OnPlayersChanged();
    if (raid->IsCitadel())
        OnFortressChanged();
}

void RaidManager::OnPartyDefeated()
{
    if (!raid)
        return;
    FinishAttack();
    EndRaid();
    Popups::ShowLocalized("raid_party_defeated", {}, {.Kind = MessageKind::FightOver});
}

/// Ends a raid that the party has won. Adds the player's reward after raising the events, so that the raid's
/// page and summary are already updated.
void RaidManager::OnEndRun(const RaidEndRunMessage &message)
{
    FinishAttack();
    if (const auto wonRaid = EndRaid())
        OnRaidWon(*wonRaid, message.Rewards);
    const auto *reward = message.Rewards.Find(PlayerData::Instance().Username);
    if (!reward)
        return;
    if (const auto *item = ItemDatabase::FindItem(reward->Item))
        PlayerData::Instance().Inventory.AddItem(*item, reward->Amount, true);
    else
        Log::Error("The raid's reward is the unknown item " + std::to_string(reward->Item));
}

/// Ends the raid and returns it, so that its summary can be shown. Returns `nullptr` if no raid was running.
std::unique_ptr<RunningRaid> RaidManager::EndRaid()
{
    attackRoutine.Stop();
    attack = {};
    TaskChoice.Clear();
    auto ended = std::move(raid);
    if (ended)
        OnRaidEnded(*ended);
    return ended;
}

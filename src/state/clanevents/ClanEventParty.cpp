/*
 * Keeps the states of the clan's events and sends the player's requests about the event party. The
 * states are read from JSON when the player joins a clan or receives its state, and lobby messages
 * then update them; `OnStatesChanged` announces the changes. Requests to join or start pass
 * through `ActivityManager`, sometimes after a confirmation, and are not repeated while the same
 * request is unanswered.
 */
#include "state/clanevents/ClanEventParty.h"

#include "base/Log.h"
#include "base/MapValues.h"
#include "base/Record.h"
#include "messages/ClanEventMessages.h"
#include "messages/ClanMessages.h"
#include "session/NetworkClient.h"
#include "session/Requests.h"
#include "state/ActivityManager.h"
#include "state/clan/GuildManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

namespace
{
void SendJoinRequest(ClanEventType type)
{
    // Only an unanswered request for the same event type holds this one back. A request for a
    // different event is still sent.
    if (!Requests::ShowLoadingIfUnanswered<JoinClanEventMessage>(
            [type](auto &unanswered) { return unanswered.EventType == type; }))
        NetworkClient::SendData(JoinClanEventMessage{.EventType = type});
}
} // namespace

ClanEventParty::ClanEventParty()
{
    Subscribe(GuildManager::OnGuildJoinedOrLeft, [this] {
        // Removes the states of the previous clan, which must not show up in the next one.
        states.Clear();
        OnStatesChanged();
    });
    Subscribe(NetworkEvents::OnPlayerJoinedGuild, [this](const PlayerJoinedGuildMessage &message) {
        // The message also arrives for other members, whose joining does not change the states.
        if (PlayerData::IsOwnName(message.PlayerJoining))
            ReadStates(message.SerializedEventStates);
    });
    Subscribe(NetworkEvents::OnGuildStateReceived,
              [this](const ReceiveGuildStateMessage &message) { ReadStates(message.EventStates); });
    Subscribe(NetworkEvents::OnReceiveEventLobbyStates,
              std::bind_front(&ClanEventParty::UpdateLobbies, this));
}

void ClanEventParty::ReadStates(const std::string &json)
try {
    if (json.empty())
        return;
    // The JSON is parsed completely before the first `Set`, so a `JsonError` leaves the old states
    // in place. Event types missing from the JSON keep their state as well.
    for (auto &[type, state] : ReadRecord<ClanEventStates>(ParseJson(json)))
        states.Set(type, state);
    OnStatesChanged();
} catch (const JsonError &error) {
    Log::Error(std::string("Cannot read the states of the clan's events: ") + error.what());
}

void ClanEventParty::UpdateLobbies(const GuildEventLobbyStatesMessage &message)
{
    for (const auto &lobby : message.States) {
        auto &state = FindOrAdd(states, lobby.EventType); // The event may not have been played yet.
        state.MembersInParty = lobby.MembersInParty;
        state.EventIsRunning = lobby.EventIsCurrentlyRunning;
    }
    OnStatesChanged();
}

void ClanEventParty::RequestToJoin(ClanEventType type)
{
    // Checked before the question about inventory space, so that the player does not confirm a
    // request that is then rejected.
    if (ActivityManager::RejectIfPrevented(Activity::EventParty))
        return;
    const auto join = [type] {
        ActivityManager::Begin(Activity::EventParty, std::bind_front(SendJoinRequest, type));
    };
    if (type != ClanEventType::CombatBigExpDaily && PlayerHasLittleSpace())
        Popups::Ask("missing_inventory_space_clan_events", join, {.actionKey = "join_party"});
    else
        join();
}

void ClanEventParty::AcceptInvitation(ClanEventType type)
{
    // Unlike `RequestToJoin`, this does not check the inventory space.
    ActivityManager::Join(Activity::EventParty, std::bind_front(SendJoinRequest, type));
}

void ClanEventParty::Leave()
{
    // The message reads `target`, so it has to be created before `Clear`.
    NetworkClient::SendData(LeaveClanEventMessage{.EventType = target});
    Clear();
}

void ClanEventParty::InviteClan()
{
    Invite([] { NetworkClient::SendData(InviteClanToEventMessage()); });
}

void ClanEventParty::Start(bool autoRun) const
{
    // Copies the event type now, so the player's answer starts the event that the question was
    // about, even if the party changes in the meantime.
    const auto start = [type = target, autoRun] {
        ActivityManager::Begin(Activity::ClanEvent, [=] {
            if (!Requests::ShowLoadingIfUnanswered<StartClanEventMessage>())
                NetworkClient::SendData(StartClanEventMessage{.EventType = type, .AutoRun = autoRun});
        });
    };
    if (PlayerData::Instance().GameMode == GameMode::Ironman)
        start();
    else
        Popups::Ask("are_you_sure_you_want_to_start_clan_event", start, {.actionKey = "start_event"});
}

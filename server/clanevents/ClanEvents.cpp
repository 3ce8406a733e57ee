#include "server/clanevents/ClanEvents.h"

#include <algorithm>
#include <limits>

#include "data/clanevents/ClanEventRules.h"
#include "data/settings/SettingsDatabase.h"
#include "engine/AtTime.h"
#include "engine/GameTime.h"
#include "server/clanevents/ClanEventTypes.h"
#include "server/clanevents/EventReward.h"
#include "server/combat/BossKeys.h"
#include "server/party/RewardDelivery.h"

EventParty::EventParty(std::string clanName, ClanEventType type)
    : Party(std::numeric_limits<std::uint8_t>::max()), ClanName(std::move(clanName)), Type(type)
{
}

ClanEvents::ClanEvents(World &world, Clans &clans, Players &players, GameServer &gameServer, Parties &parties,
                       Tasks &tasks, Fights &fights, Quests &quests, SignIn &signIn, Random &random)
    : clans(clans), gameServer(gameServer), parties(parties), tasks(tasks), fights(fights), quests(quests),
      random(random), records(world, players)
{
    clans.DescribeEvents = std::bind_front(&ClanEvents::DescribeStates, this);
    AddPartyHandlers();
    AddParticipantHandlers();
    subscriptions.Subscribe(signIn.OnSignedIn, std::bind_front(&ClanEvents::OnSignedIn, this));
    subscriptions.Subscribe(gameServer.OnSignedOut, std::bind_front(&ClanEvents::OnSignedOut, this));
    subscriptions.Subscribe(gameServer.OnActivityStarted, [this](Player &player) {
        if (this->gameServer.IsSignedIn(player)) // not while the player's offline progress is calculated
            RemoveAndNotify(player);
    });
    subscriptions.Subscribe(clans.OnLeft, [this](Player &player) {
        records.RecordLeavingClan(player);
        if (this->parties.FindByPlayer<EventParty>(player))
            this->parties.Leave(player);
        if (FindByPlayer(player)) {
            RemoveAndNotify(player);
            this->tasks.Continue(player);
        }
    });
}

void ClanEvents::AddPartyHandlers()
{
    subscriptions.Subscribe(parties.OnLeft, std::bind_front(&ClanEvents::OnLeftParty, this));
    clans.Handle<JoinClanEventMessage>(
        ClanRight::Member,
        [this](Clan &clan, Player &player, const auto &request) { Join(clan, player, request.EventType); });
    clans.Handle<InviteClanToEventMessage>(
        ClanRight::Member, [this](Clan &clan, Player &player, const auto &) { Invite(clan, player); });
    clans.Handle<StartClanEventMessage>(ClanRight::Member, std::bind_front(&ClanEvents::Start, this));
    gameServer.Handle<LeaveClanEventMessage>([this](auto &session, const auto &) {
        if (parties.FindByPlayer<EventParty>(*session.Player))
            parties.Leave(*session.Player);
    });
}

void ClanEvents::AddParticipantHandlers()
{
    gameServer.Handle<JoinMinigameMessage>([this](auto &session, const auto &) { Accept(*session.Player); });
    gameServer.Handle<LeaveMinigameMessage>([this](auto &session, const auto &) {
        if (!FindByPlayer(*session.Player))
            return;
        Remove(*session.Player);
        tasks.Continue(*session.Player);
    });
    gameServer.Handle<RequestMinigameStateMessage>([this](auto &session, const auto &) {
        if (const auto *event = FindByPlayer(*session.Player))
            gameServer.Send(session,
                            ResponseMinigameStateMessage{.PlayerStates = event->Describe(),
                                                         .MsSinceLocalPlayerPreviousAttack =
                                                             1000 * (Clock::Now() - event->LastAttackTime)});
    });
    gameServer.Handle<RequestEndClanEventAutoRunMessage>([this](auto &session, const auto &) {
        auto *event = FindByPlayer(*session.Player);
        if (!event || !std::exchange(event->AutoRun, false))
            return gameServer.Send(session, ErrorMessage{.Error = ErrorType::GenericFailure});
        Notify(*event, EndClanEventAutoRunConfirmationMessage{.PlayerName = session.Player->Username});
    });
}

// What the clan's members see of its events: the parties, running events and completions

GuildEvent ClanEvents::StateOf(ClanEventType type, const Clan &clan, const Player &player)
{
    auto state = records.StateOf(type, clan, player);
    const auto *party = FindParty(clan, type);
    state.MembersInParty = std::uint8_t(party ? party->Members.size() : 0);
    state.EventIsRunning = FindRunning(clan.Name(), type);
    return state;
}

std::string ClanEvents::DescribeStates(const Clan &clan, const Player &player)
{
    ClanEventStates states;
    for (const auto type : ClanEventTypes::All)
        states.Add(type, StateOf(type, clan, player));
    return WriteRecord(states);
}

void ClanEvents::SendEventStates(const Clan &clan)
{
    GuildEventLobbyStatesMessage message;
    for (const auto type : ClanEventTypes::All) {
        const auto *party = FindParty(clan, type);
        message.States.push_back({.EventType = type,
                                  .EventIsCurrentlyRunning = FindRunning(clan.Name(), type) != nullptr,
                                  .MembersInParty = std::uint8_t(party ? party->Members.size() : 0)});
    }
    clans.Notify(clan, message);
}

EventParty *ClanEvents::FindParty(const Clan &clan, ClanEventType type)
{
    for (auto *party : parties.All<EventParty>())
        if (party->ClanName == clan.Name() && party->Type == type)
            return party;
    return nullptr;
}

ClanEvent *ClanEvents::FindRunning(const std::string &clanName, ClanEventType type)
{
    const auto found = std::ranges::find_if(
        running, [&](const auto &event) { return event->ClanName == clanName && event->Type == type; });
    return found == running.end() ? nullptr : found->get();
}

ClanEvent *ClanEvents::FindByPlayer(const Player &player)
{
    const auto found = std::ranges::find_if(running, [&](const auto &event) { return event->Has(player); });
    return found == running.end() ? nullptr : found->get();
}

void ClanEvents::ResetCompletions(const Clan &clan)
{
    records.Clear(clan);
    clans.SendState(clan);
}

// Parties that wait for an event

std::optional<ErrorType> ClanEvents::FindStartError(ClanEventType type, const Clan &clan,
                                                    const Player &player, bool checkCooldown)
{
    if (std::ranges::find(ClanEventTypes::All, type) == std::end(ClanEventTypes::All))
        return ErrorType::GenericFailure;
    if (FindRunning(clan.Name(), type))
        return ErrorType::EventIsCurrentlyRunning;
    const auto state = StateOf(type, clan, player);
    if (state.GetCompletionStateFor(player.Username).Completions >= state.MaxCompletions)
        return ErrorType::DailyEventsAlreadyCompleted;
    if (checkCooldown && state.CooldownEnd(player.Username) > GameTime::Now())
        return ErrorType::EventOnCooldown;
    return std::nullopt;
}

void ClanEvents::Join(Clan &clan, Player &player, ClanEventType type)
{
    if (FindByPlayer(player))
        throw ClanRequestError(ErrorType::NeedToLeaveGuildEventToDoThis);
    if (records.HasLeftAClanToday(player))
        throw ClanRequestError(ErrorType::CantJoinGuildEventBecauseOfGuildSwitch);
    if (const auto reason = FindStartError(type, clan, player))
        throw ClanRequestError(*reason);
    auto *party = FindParty(clan, type);
    if (!party)
        party = &parties.Create<EventParty>(player, clan.Name(), type);
    else if (!party->Find(player))
        parties.Join(*party, player);

    JoinClanEventMessage message{.Username = player.Username, .EventType = type};
    message.ExistingParticipants.emplace();
    for (const auto *member : party->Players())
        message.ExistingParticipants->push_back(member->Username);
    for (const auto *member : party->Players())
        gameServer.Notify(*member, message);
    SendEventStates(clan);
}

void ClanEvents::OnLeftParty(Party &party, Player &player)
{
    const auto *leftParty = dynamic_cast<EventParty *>(&party);
    if (!leftParty || isStarting)
        return;
    const LeaveClanEventMessage message{.Username = player.Username, .EventType = leftParty->Type};
    for (const auto *member : leftParty->Players())
        gameServer.Notify(*member, message);
    if (const auto *clan = clans.Find(leftParty->ClanName)) {
        if (clan->Has(player.Username))
            gameServer.Notify(player, message);
        SendEventStates(*clan);
    }
}

void ClanEvents::Invite(Clan &clan, const Player &player)
{
    const auto *party = parties.FindByPlayer<EventParty>(player);
    if (!party)
        throw ClanRequestError();
    clans.Invite(clan, player,
                 InviteClanToEventMessage{.Username = player.Username, .EventType = party->Type});
}

void ClanEvents::Start(Clan &clan, Player &player, const StartClanEventMessage &request)
{
    auto *party = parties.FindByPlayer<EventParty>(player);
    if (!party || party->ClanName != clan.Name())
        throw ClanRequestError();
    const auto type = party->Type;
    if (const auto reason = FindStartError(type, clan, player))
        throw ClanRequestError(*reason);
    const auto players = parties.PrepareStart(*party, player);
    isStarting = true;
    for (auto *member : players)
        parties.Leave(*member);
    isStarting = false;
    const bool startNextAutomatically =
        request.AutoRun && clan.Guild.UpgradeIsUnlocked(UpgradeType::clan_upgrade_easy_events);
    Begin(clan.Name(), type, ClanEventTypes::RollSkill(type, random), players, startNextAutomatically);
}

// Events that are offered to all players

void ClanEvents::Offer(Skill skill, double seconds)
{
    const auto start =
        GameTime::Now() + std::chrono::duration_cast<TimeSpan>(std::chrono::duration<double>(seconds));
    offer = {.Skill = skill, .Start = start};
    for (const auto *player : gameServer.SignedInExceptBots())
        if (!FindByPlayer(*player))
            gameServer.Notify(*player, OfferMinigameEventMessage{.Skill = skill, .StartTime = start});
    offerRoutine.Start(StartOffer(seconds));
}

void ClanEvents::Accept(Player &player)
{
    const auto duration = std::chrono::minutes(SettingsDatabase::SharedSettings().MinigameDurationMinutes);
    if (FindByPlayer(player))
        gameServer.Notify(player, ErrorMessage{.Error = ErrorType::NeedToLeaveGuildEventToDoThis});
    else if (offer && GameTime::Now() < offer->Start)
        offer->Accepted.push_back(&player);
    else
        gameServer.Notify(player, FailedToJoinMinigameMessage{.NextEventStartTimeTicks =
                                                                  (GameTime::Now() + duration).Ticks()});
}

Routine<> ClanEvents::StartOffer(double seconds)
{
    co_await Clock::Seconds(seconds);
    std::vector<Player *> players;
    for (auto *player : offer->Accepted)
        if (gameServer.Find(*player) && !FindByPlayer(*player) && !BossKeys::IsInFightWithKey(*player) &&
            std::ranges::find(players, player) == players.end())
            players.push_back(player);
    if (!players.empty())
        Begin("", ClanEventTypes::TypeFor(offer->Skill), offer->Skill, players, false);
}

// Running events

void ClanEvents::Begin(std::string clanName, ClanEventType type, Skill skill,
                       const std::vector<Player *> &players, bool startNextAutomatically)
{
    for (auto *player : players) {
        parties.Leave(*player);
        OnEventStarted(*player);
        fights.End(*player); // the client is about to collect the loot, so it is kept
        tasks.Pause(*player);
    }
    auto &event =
        *running.emplace_back(std::make_unique<ClanEvent>(std::move(clanName), type, skill, players, random));
    event.AutoRun = startNextAutomatically;
    Notify(event, Describe(event));
    for (auto *player : players)
        quests.Count(*player, QuestFilters::OfType(QuestType::ParticipateInClanEvent));
    if (const auto *clan = clans.Find(event.ClanName))
        SendEventStates(*clan);
    event.Rounds.Start(Run(event));
}

/// Returns whether a member of the event's clan is online.
bool ClanEvents::HasOnlineClanMember(const ClanEvent &event)
{
    const auto *clan = clans.Find(event.ClanName);
    return clan && std::ranges::any_of(gameServer.SignedInExceptBots(),
                                       [&](const Player *player) { return clan->Has(player->Username); });
}

Routine<> ClanEvents::Run(ClanEvent &event)
{
    const auto &settings = SettingsDatabase::SharedSettings();
    // An event without participants other than bots ends after this many seconds if a member of the clan is
    // online, because that member may want to start the next event.
    constexpr double maxSecondsWithoutParticipants = 60;
    const double startTime = Clock::Now();
    double lastParticipantTime = startTime; // last time when a participant other than a bot was online
    const int roundMilliseconds = std::max(1, settings.MinigameSkillAttackInterval);
    const bool isFight = ClanEventRules::IsCombatEvent(event.Type);
    const int rounds = isFight ? std::numeric_limits<int>::max()
                               : settings.MinigameDurationMinutes * 60'000 / roundMilliseconds;
    for (int round = 1; round <= rounds && (!isFight || event.EnemyHealth > 0); ++round) {
        // The time of each round depends on the start, so that a late frame delays only one round.
        co_await AtTime(startTime + round * (roundMilliseconds / 1000.0 / Speed));
        isFight ? AttackEnemy(event) : RunSkillingRound(event);
        gameServer.OnChangeToSave();
        if (!std::ranges::all_of(event.Players(), &Player::IsBot))
            lastParticipantTime = Clock::Now();
        else if (Clock::Now() - lastParticipantTime > maxSecondsWithoutParticipants &&
                 HasOnlineClanMember(event))
            break;
    }
    End(event);
}

void ClanEvents::RunSkillingRound(ClanEvent &event)
{
    for (const auto *member : event.RunSkillingRound())
        Notify(event, UpdateMinigamePlayerPowerMessage{.Username = member->Player->Username,
                                                       .NewPower = member->ProgressPerRound});
}

void ClanEvents::AttackEnemy(ClanEvent &event)
{
    const auto result = event.AttackEnemy(random);
    if (event.Type == ClanEventType::CombatBigLootDaily)
        Notify(event, CombatClanLootEventPlayersDealtDamageMessage{.PlayerDamagesByIndex = result.Damages,
                                                                   .ReceivedLoot = result.Loot});
    else
        Notify(event, CombatClanEventPlayersDealtDamageMessage{.PlayerDamagesByIndex = result.Damages});
}

void ClanEvents::End(ClanEvent &event)
{
    const auto entry = std::ranges::find(running, &event, &std::unique_ptr<ClanEvent>::get);
    const auto endedEvent = std::move(*entry);
    running.erase(entry);
    const auto players = endedEvent->Players();
    const auto *clan = clans.Find(endedEvent->ClanName);
    if (clan)
        records.Complete(endedEvent->Type, endedEvent->StartTime, *clan, players);
    for (const auto &member : endedEvent->Members())
        gameServer.Notify(*member.Player, Reward(*endedEvent, member));
    for (auto *player : players)
        tasks.Continue(*player);
    if (!clan)
        return;
    clans.SendState(*clan);
    if (endedEvent->AutoRun && !std::ranges::all_of(players, &Player::IsBot))
        BeginNext(*clan, *endedEvent, players);
}

/// Gives the participant the reward. Returns the message that describes it.
MinigameEndedMessage ClanEvents::Reward(const ClanEvent &event, const ClanEvent::Member &member)
{
    auto &player = *member.Player;
    const auto *clan = clans.Find(event.ClanName);
    MinigameEndedMessage message{.NextMinigameType = event.Skill, .Progress = member.Progress};
    if (clan)
        message.NextMinigameStartTimeTicks =
            StateOf(event.Type, *clan, player).CooldownEnd(player.Username).Ticks();
    if (ClanEventRules::IsCombatEvent(event.Type)) // the player already got everything with each hit
        return message;
    const auto reward = EventReward::Of(event, member);
    message.GainedExperience = reward.Experience;
    message.ItemRewards.emplace();
    player.AddExperience(event.Skill, float(reward.Experience));
    if (reward.Items && RewardDelivery::Award(player, reward.Items->Item, reward.Items->Amount))
        message.ItemRewards->Add(reward.Items->Item, reward.Items->Amount);
    if (!member.IsOffline || member.SkillingRounds > 0)
        player.EarnClanCredits(SettingsDatabase::SharedSettings().ClanCreditsPerMinigameParticipant);
    return message;
}

/// Starts the clan's next event immediately after the last one, because `AutoRun` is on. If the clan cannot
/// start another event today, sends the players an error instead.
void ClanEvents::BeginNext(const Clan &clan, const ClanEvent &last, const std::vector<Player *> &players)
{
    if (const auto reason = FindStartError(last.Type, clan, *players.front(), false))
        for (const auto *player : players)
            gameServer.Notify(*player, ErrorMessage{.Error = *reason});
    else
        Begin(clan.Name(), last.Type, ClanEventTypes::RollSkill(last.Type, random), players, true);
}

/// Removes the player from the event without notifying the player's client. The event ends when its last
/// participant leaves.
void ClanEvents::Remove(Player &player)
{
    auto *event = FindByPlayer(player);
    if (!event)
        return;
    event->Remove(player);
    Notify(*event, PlayerLeftMinigameMessage{.Username = player.Username});
    if (!event->Members().empty())
        return;
    const auto clanName = event->ClanName;
    std::erase_if(running, [event](const auto &other) { return other.get() == event; });
    if (const auto *clan = clans.Find(clanName))
        SendEventStates(*clan);
}

void ClanEvents::OnSignedOut(Player &player)
{
    auto *event = FindByPlayer(player);
    if (!event || ClanEventRules::IsCombatEvent(event->Type))
        return Remove(player);
    const auto &member = event->SetOffline(player, true);
    Notify(*event, UpdateMinigamePlayerPowerMessage{.Username = player.Username,
                                                    .NewPower = member.ProgressPerRound});
}

void ClanEvents::ReturnToEvent(ClanEvent &event, Player &player)
{
    const auto &member = event.SetOffline(player, false);
    fights.End(player); // a quest may have resumed a fight in the meantime
    tasks.Pause(player);
    gameServer.Notify(player, Describe(event));
    Notify(event, UpdateMinigamePlayerPowerMessage{.Username = player.Username,
                                                   .NewPower = member.ProgressPerRound});
}

StartClanEventMessage ClanEvents::Describe(const ClanEvent &event)
{
    return {.ParticipatingPlayers = event.Describe(),
            .EventType = event.Type,
            .Skill = event.Skill,
            .AutoRun = event.AutoRun};
}

void ClanEvents::RemoveAndNotify(Player &player)
{
    if (!FindByPlayer(player))
        return;
    Remove(player);
    gameServer.Notify(player, PlayerLeftMinigameMessage{.Username = player.Username});
}

void ClanEvents::OnSignedIn(Player &player)
{
    if (const auto *clan = clans.FindByPlayer(player))
        gameServer.Notify(
            player,
            MinigameStartInfoMessage{
                .NextMinigameStartTimeTicks =
                    StateOf(ClanEventType::Gathering, *clan, player).CooldownEnd(player.Username).Ticks(),
                .NextMinigameType = Skill::Mining});
    if (auto *event = FindByPlayer(player))
        ReturnToEvent(*event, player);
}

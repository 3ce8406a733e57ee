#pragma once

#include "messages/ClanEventMessages.h"
#include "server/clan/Clans.h"
#include "server/clanevents/ClanEvent.h"
#include "server/clanevents/ClanEventRecords.h"
#include "server/combat/Fights.h"
#include "server/party/Parties.h"
#include "server/quests/Quests.h"
#include "server/skilling/Tasks.h"

/// Clan members who are waiting for an event to start.
struct EventParty : Party {
    const std::string ClanName;
    const ClanEventType Type;

    EventParty(std::string clanName, ClanEventType type);
};

/// Runs the clan events: the parties that wait for one, the rounds, and the rewards. Events are not saved, so
/// they end with the server.
class ClanEvents
{
public:
    /// Raised for each participant when an event begins. The player's task is paused until the event is over.
    Event<Player &> OnEventStarted;

    ClanEvents(World &world, Clans &clans, Players &players, GameServer &gameServer, Parties &parties,
               Tasks &tasks, Fights &fights, Quests &quests, SignIn &signIn, Random &random);

    ClanEvent *FindByPlayer(const Player &player);
    /// Offers an event to all players who are online. It starts after `seconds`, with the players who have
    /// accepted.
    void Offer(Skill skill, double seconds);
    /// Ends the event, and rewards all participants for the time until now.
    void End(ClanEvent &event);
    void ResetCompletions(const Clan &clan);
    /// Sends the clan's members the state of its events: lobbies, running events and completed ones.
    void SendEventStates(const Clan &clan);

    double Speed = 1; ///< for tests; 2 halves all waiting times

private:
    struct OfferedEvent {
        ::Skill Skill{};
        DateTime Start;
        std::vector<Player *> Accepted;
    };

    void AddPartyHandlers();
    void AddParticipantHandlers();

    std::string DescribeStates(const Clan &clan, const Player &player);
    GuildEvent StateOf(ClanEventType type, const Clan &clan, const Player &player);
    EventParty *FindParty(const Clan &clan, ClanEventType type);
    ClanEvent *FindRunning(const std::string &clanName, ClanEventType type);
    /// Returns the reason why the clan or the player cannot start an event. Auto-run passes false for
    /// `checkCooldown`, because it ignores the cooldown between two events.
    std::optional<ErrorType> FindStartError(ClanEventType type, const Clan &clan, const Player &player,
                                            bool checkCooldown = true);

    void Join(Clan &clan, Player &player, ClanEventType type);
    void OnLeftParty(Party &party, Player &player);
    void Invite(Clan &clan, const Player &player);
    void Start(Clan &clan, Player &player, const StartClanEventMessage &request);
    void Accept(Player &player);
    Routine<> StartOffer(double seconds);

    void Begin(std::string clanName, ClanEventType type, Skill skill, const std::vector<Player *> &players,
               bool startNextAutomatically);
    bool HasOnlineClanMember(const ClanEvent &event);
    Routine<> Run(ClanEvent &event);
    void RunSkillingRound(ClanEvent &event);
    void AttackEnemy(ClanEvent &event);
    MinigameEndedMessage Reward(const ClanEvent &event, const ClanEvent::Member &member);
    void BeginNext(const Clan &clan, const ClanEvent &last, const std::vector<Player *> &players);
    void Remove(Player &player);
    /// Removes the player from the event, and notifies the player's client.
    void RemoveAndNotify(Player &player);
    /// Keeps an offline player in a skilling event, which gives its rewards only at the end. Removes the
    /// player from a fight, which gives a reward for each hit.
    void OnSignedOut(Player &player);
    void OnSignedIn(Player &player);
    /// Lets a player who had lost the connection continue the event.
    void ReturnToEvent(ClanEvent &event, Player &player);
    static StartClanEventMessage Describe(const ClanEvent &event);

    template<AnyMessage Message>
    void Notify(const ClanEvent &event, const Message &message)
    {
        for (const auto &member : event.Members())
            gameServer.Notify(*member.Player, message);
    }

    Clans &clans;
    GameServer &gameServer;
    Parties &parties;
    Tasks &tasks;
    Fights &fights;
    Quests &quests;
    Random &random;
    ClanEventRecords records;
    std::vector<std::unique_ptr<ClanEvent>> running;
    std::optional<OfferedEvent> offer;
    /// True while the members leave their party because the event starts. Then nobody is notified that they
    /// left.
    bool isStarting = false;
    SingleRoutine offerRoutine;
    Subscriptions subscriptions;
};

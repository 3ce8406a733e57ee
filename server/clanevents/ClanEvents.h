#pragma once

#include "messages/ClanEventMessages.h"
#include "server/clan/Clans.h"
#include "server/clanevents/ClanEvent.h"
#include "server/clanevents/EventBook.h"
#include "server/combat/Fights.h"
#include "server/party/Parties.h"
#include "server/party/Victories.h"
#include "server/quests/Quests.h"
#include "server/skilling/Tasks.h"

/// Members of a clan who wait for an event to start.
struct EventParty : Party {
    const std::string ClanName;
    const ClanEventType Type;

    EventParty(std::string clanName, ClanEventType type);
};

/// The clans' events: the parties that wait for one, the rounds of those that run, and what they bring. An
/// event that runs does not outlast a restart.
class ClanEvents
{
public:
    /// An event begins for him, and he does nothing else from now on. His task only rests.
    Event<Player &> OnTakingPart;
    /// Whether he fights a boss of his clan or raids, of which nothing is known here.
    std::function<bool(const Player &)> FightsElsewhere;

    ClanEvents(World &world, Clans &clans, Players &players, GameLink &link, Parties &parties, Tasks &tasks,
               Fights &fights, Quests &quests, SignIn &signIn, Victories &victories, Random &random);

    ClanEvent *FindOf(const Player &player);
    /// Offers one to everybody who is here. It starts after so many seconds, with those who have accepted.
    void Offer(Skill skill, double seconds);
    /// With what it has brought so far.
    void End(ClanEvent &event);
    /// Gives somebody what he has won, also in a raid. False when it has to wait until there is room.
    bool Award(Player &player, int itemId, int amount);
    void ForgetToday(const Clan &clan);
    /// Tells the clan what its members see of its events.
    void TellLobbies(const Clan &clan);

    double Speed = 1; ///< for tests: 2 halves every wait

private:
    struct OfferedEvent {
        ::Skill Skill{};
        DateTime Start;
        std::vector<Player *> Accepted;
    };

    void ServeParties();
    void ServeParticipants();

    std::string DescribeStates(const Clan &clan, const Player &player);
    GuildEvent StateOf(ClanEventType type, const Clan &clan, const Player &player);
    EventParty *FindParty(const Clan &clan, ClanEventType type);
    ClanEvent *FindRunning(const std::string &clanName, ClanEventType type);
    /// Why the clan, or the player, may not begin one. With auto-run nobody waits between two.
    std::optional<ErrorType> Refuse(ClanEventType type, const Clan &clan, const Player &player,
                                    bool waits = true);

    void Join(Clan &clan, Player &player, ClanEventType type);
    void OnLeftParty(Party &party, Player &player);
    void Invite(Clan &clan, const Player &player);
    void Start(Clan &clan, Player &player, const StartClanEventMessage &request);
    void Accept(Player &player);
    Routine<> StartOffer(double seconds);

    void Begin(std::string clanName, ClanEventType type, Skill skill, const std::vector<Player *> &players,
               bool autoRun);
    bool IsInTheWay(const ClanEvent &event);
    Routine<> Run(ClanEvent &event);
    void CountAttack(ClanEvent &event);
    void Strike(ClanEvent &event);
    MinigameEndedMessage Reward(const ClanEvent &event, const ClanEvent::Member &member);
    void BeginNext(const Clan &clan, const ClanEvent &last, const std::vector<Player *> &players);
    void Remove(Player &player);
    /// The same for somebody whose client must be told.
    void TakeOut(Player &player);
    /// A dead line must not cost him what an event of a skill pays only at its end: it keeps his place. A
    /// fight has paid for each blow.
    void OnSignedOut(Player &player);
    void Welcome(Player &player);
    /// He goes on with what he had.
    void TakeBack(ClanEvent &event, Player &player);
    static StartClanEventMessage Describe(const ClanEvent &event);
    /// Those that had no room, as soon as there is some. Not in a fight: his client opens a message, and he
    /// has made that room for the loot.
    Routine<> GiveRewards();

    template<AnyMessage Message>
    void Tell(const ClanEvent &event, const Message &message)
    {
        for (const auto &member : event.Members())
            link.Tell(*member.Player, message);
    }

    Clans &clans;
    GameLink &link;
    Parties &parties;
    Tasks &tasks;
    Fights &fights;
    Quests &quests;
    Victories &victories;
    Random &random;
    EventBook book;
    std::vector<std::unique_ptr<ClanEvent>> running;
    std::optional<OfferedEvent> offer;
    bool isStarting = false; ///< the party goes without a word
    RoutineSlot offers, rewards;
    Subscriptions subscriptions;
};

#pragma once

#include <memory>

#include "server/ServerCore.h"

class ClanBosses;
class ClanCups;
class ClanEvents;
class Clans;
class Conversations;
class Fights;
class HolidayFund;
class Market;
class Parties;
class PhoneCodes;
class Quests;
class RaidRuns;
class Tasks;
class OfflineCatchUp;

/// A whole game server on this machine, to play and to test with. It answers what the client needs, and
/// no more.
struct PracticeServer : ServerCore {
    /// The game data must be loaded. Web port 0 takes a free one, chat port 0 leaves the chat closed.
    explicit PracticeServer(int gamePort, int webPort = 0, int chatPort = 0);
    ~PracticeServer();

private:
    struct Features;
    const std::unique_ptr<Features> features;

public:
    // For tests, which include the header of the one that they ask: no feature's header compiles all stories
    // anew.
    ::Clans &Clans;
    ::ClanBosses &ClanBosses;
    ::ClanCups &ClanCups;
    ::ClanEvents &ClanEvents;
    ::Conversations &Conversations;
    ::Fights &Fights;
    ::HolidayFund &HolidayFund;
    ::Market &Market;
    ::Parties &Parties;
    ::PhoneCodes &PhoneCodes;
    ::Quests &Quests;
    ::RaidRuns &RaidRuns;
    ::Tasks &Tasks;
    ::OfflineCatchUp &OfflineCatchUp;
};

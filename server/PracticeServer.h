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

/// A complete game server on this machine, for playing and for tests. It supports only what the client needs.
struct PracticeServer : ServerCore {
    /// The game data must be loaded before. Web port 0 uses any free port, chat port 0 turns off the chat.
    explicit PracticeServer(int gamePort, int webPort = 0, int chatPort = 0);
    ~PracticeServer();

private:
    struct Features;
    const std::unique_ptr<Features> features;

public:
    // For tests. The features are only declared here, so that a change in one feature's header does not
    // recompile all tests.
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

#include "server/clanevents/ClanEvents.h"
#include "data/skilling/TaskDatabase.h"
#include "engine/GameTime.h"
#include "messages/ClanMessages.h"
#include "messages/CombatMessages.h"
#include "messages/ItemMessages.h"
#include "server/account/OfflineCatchUp.h"
#include "server/clan/Clans.h"
#include "server/clanevents/ClanEventTypes.h"
#include "server/clanevents/EventReward.h"
#include "tests/server/ServerTest.h"

using enum ClanEventType;
using namespace std::chrono_literals;

namespace
{
/// Ada leads a clan. Bo is its only other member.
class ClanEventsTest : public ServerTest
{
protected:
    ClanEventsTest()
    {
        GameTime::Set(DateTime(2026, 12, 24, 12));
        GiveNoQuests(bo);
        bo.GameMode = GameMode::Default;
        server->Clans.AddMember(server->Clans.Add("Lighthouse", ada), bo);
        SignIn();
    }
    ~ClanEventsTest() override { GameTime::Reset(); }

    void SignInBo()
    {
        other.SignIn(server->Players.IssueTicket(bo), server->WebApi.ConfigVersion(), true);
        other.Receive<LoginDataMessage>();
    }
    static void Join(BareClient &member, ClanEventType type)
    {
        member.Send(JoinClanEventMessage{.EventType = type});
        member.Await<JoinClanEventMessage>();
    }
    static void Start(BareClient &member)
    {
        member.Send(StartClanEventMessage());
        member.Await<StartClanEventMessage>();
    }
    static ErrorType GetJoinError(BareClient &member, ClanEventType type)
    {
        member.Send(JoinClanEventMessage{.EventType = type});
        return member.Await<ErrorMessage>().Error;
    }

    /// Calculates the player's progress for this offline time. Returns the message that the client would get
    /// at sign-in.
    LoginDataMessage CatchUpOffline(Player &player, double seconds)
    {
        player.LastSeen =
            GameTime::Now() - std::chrono::duration_cast<TimeSpan>(std::chrono::duration<double>(seconds));
        auto snapshot = Snapshot(player);
        server->OfflineCatchUp.CatchUp(player, snapshot);
        return snapshot;
    }

    Player &bo = server->Players.Add("Bo");
    BareClient other{port};
};

/// Players with the same level in every skill, who have equipped the most expensive items for this level.
struct EqualPlayers {
    EqualPlayers(int count, int level) : All(size_t(count), NewPlayer("Ann"))
    {
        for (auto &player : All) {
            GiveNoQuests(player);
            for (const auto &[skill, experience] : NewPlayer("Ann").Experiences)
                player.SetLevel(skill, level);
            for (const auto &[itemId, item] : ItemDatabase::ItemList) {
                const auto *worn = player.Equipment.In(item->EquipmentSlot);
                if (item->EquipmentSlot != EquipmentSlot::None &&
                    item->EquipmentSlot != EquipmentSlot::Ammunition && HasLevelFor(*item, player) &&
                    !item->IsCosmeticVariant() && (!worn || worn->BaseValue < item->BaseValue))
                    player.Equipment.PutOn(*item);
            }
            Pointers.push_back(&player);
        }
    }

    std::vector<Player> All;
    std::vector<Player *> Pointers;
};

double Experience(const Player &player)
{
    double sum = 0;
    for (const auto &[skill, experience] : player.Experiences)
        sum += experience;
    return sum;
}

double Wealth(const Player &player)
{
    double sum = double(player.Gold);
    for (const auto *item : player.Inventory.Items())
        sum += double(item->BaseValue) * double(player.GetItemAmount(item->ItemId));
    return sum;
}
} // namespace

TEST_F(ClanEventsTest, ExplainWhyAPlayerCannotJoin)
{
    SignInBo();
    Join(other, Gathering);
    Start(other);
    EXPECT_EQ(GetJoinError(*client, Gathering), ErrorType::EventIsCurrentlyRunning);
    EXPECT_EQ(GetJoinError(other, Crafting), ErrorType::NeedToLeaveGuildEventToDoThis);
    server->Console.Run("event-end Bo");
    EXPECT_EQ(GetJoinError(*client, Gathering), ErrorType::EventOnCooldown);

    Join(*client, CombatBigExpDaily);
    Start(*client);
    server->Console.Run("event-end Ada");
    EXPECT_EQ(GetJoinError(*client, CombatBigExpDaily), ErrorType::DailyEventsAlreadyCompleted);
    Join(other, CombatBigExpDaily); // Bo has not taken part in a fight event today
}

TEST_F(ClanEventsTest, CountForTheDayOnWhichTheyBegan)
{
    const auto runUntil = [&](DateTime end) {
        Join(*client, CombatBigExpDaily);
        Start(*client);
        GameTime::Set(end);
        server->Console.Run("event-end Ada");
    };
    GameTime::Set(DateTime(2026, 12, 24, 23, 59));
    runUntil(DateTime(2026, 12, 25, 0, 1));
    runUntil(DateTime(2026, 12, 25, 0, 5));
    EXPECT_EQ(GetJoinError(*client, CombatBigExpDaily), ErrorType::DailyEventsAlreadyCompleted);
}

TEST_F(ClanEventsTest, RejectInvitationsWithoutOtherMembersOnline)
{
    Join(*client, Gathering);
    client->Send(InviteClanToEventMessage());
    EXPECT_EQ(client->Await<ErrorMessage>().Error, ErrorType::NoGuildMembersAvailable);
}

TEST_F(ClanEventsTest, ContinueWithoutPlayersWhoLeaveTheClan)
{
    SignInBo();
    Join(*client, Gathering);
    Join(other, Gathering);
    Start(*client);
    other.Send(LeaveGuildMessage());
    for (auto *member : {&other, &*client})
        EXPECT_EQ(member->Await<PlayerLeftMinigameMessage>().Username, "Bo");
    EXPECT_FALSE(server->ClanEvents.FindByPlayer(bo));
    EXPECT_TRUE(server->ClanEvents.FindByPlayer(ada));

    server->Console.Run("clan-join Bo Driftwood");
    EXPECT_EQ(GetJoinError(other, Gathering), ErrorType::CantJoinGuildEventBecauseOfGuildSwitch);
    server->Console.Run("event-reset Bo");
    Join(other, Crafting);
}

TEST_F(ClanEventsTest, KeepDisconnectedParticipants)
{
    SignInBo();
    Join(*client, Gathering);
    Join(other, Gathering);
    Start(*client);
    other.Await<StartClanEventMessage>();
    const auto pass = [](int seconds) {
        for (; seconds > 0; --seconds)
            Clock::Step(1);
    };
    const auto points = [&] { return server->ClanEvents.FindByPlayer(bo)->Describe().at(1).CurrentProgress; };
    const auto lose = [&] { server->GameServer.SignOut(*server->GameServer.Find(bo)); };
    const auto comeBack = [&] {
        other.SignIn(server->Players.IssueTicket(bo), server->WebApi.ConfigVersion(), true);
        other.Await<LoginDataMessage>();
    };
    pass(31);
    const int before = points();
    EXPECT_GT(before, 0);
    lose();
    server->GameServer.OnActivityStarted(bo); // a quest may switch him to another task while he is offline
    EXPECT_EQ(client->Await<UpdateMinigamePlayerPowerMessage>().NewPower, 0);
    pass(20);
    EXPECT_EQ(points(), before);

    comeBack();
    EXPECT_EQ(other.Await<StartClanEventMessage>().ParticipatingPlayers->at(1).CurrentProgress, before);
    EXPECT_GT(client->Await<UpdateMinigamePlayerPowerMessage>().NewPower, 0);
    pass(10);
    EXPECT_GT(points(), before);

    lose();
    pass(60);
    server->Console.Run("event-end Ada");
    const auto reward = client->Await<MinigameEndedMessage>();
    const auto &[itemId, amount] = *reward.ItemRewards->begin();
    EXPECT_GT(bo.GetItemAmount(itemId), 0);
    EXPECT_LT(bo.GetItemAmount(itemId), amount) << "only for the time in which he was here";
}

TEST_F(ClanEventsTest, BeginWithoutPlayersInABossFight)
{
    constexpr int griffin = 5, denKey = 267;
    SignInBo();
    bo.UsedBossKey = denKey;
    Join(*client, Gathering);
    Join(other, Gathering);
    other.Send(StartCombatMessage{.TaskId = griffin});
    other.Await<StartCombatMessage>();
    Start(*client);
    EXPECT_EQ(other.Await<LeaveClanEventMessage>().Username, "Bo");
    EXPECT_FALSE(server->ClanEvents.FindByPlayer(bo));
    client->Send(LeaveMinigameMessage());

    for (auto *member : {&*client, &other}) { // the same applies to clan boss fights
        member->Send(JoinClanBossFightMessage{.BossType = ClanEventBossType::MalignantSpider});
        member->Await<JoinClanBossFightMessage>();
    }
    client->Send(StartClanBossFightMessage());
    EXPECT_EQ(client->Await<StartClanBossFightMessage>().ParticipatingPlayers->size(), 1u);
    EXPECT_EQ(other.Await<LeaveClanBossFightMessage>().Username, "Bo");
    // A player who has accepted an offered event, but is in a boss fight, does not take part.
    server->ClanEvents.Offer(Skill::Mining, 1);
    other.Send(JoinMinigameMessage());
    other.Synchronize();
    Clock::Step(2);
    EXPECT_FALSE(server->ClanEvents.FindByPlayer(bo));
    EXPECT_TRUE(bo.Fight);

    Join(other, Crafting);
    Start(other);
    EXPECT_TRUE(server->ClanEvents.FindByPlayer(bo)) << "he has begun it himself";
}

TEST_F(ClanEventsTest, KeepARewardUntilThereIsRoom)
{
    for (const auto &[itemId, item] : ItemDatabase::ItemList)
        if (item->EquipmentSlot != EquipmentSlot::None)
            ada.AddItem(itemId, 1);
    Join(*client, Gathering);
    Start(*client);
    Clock::Step(10);
    server->Console.Run("event-end Ada");
    EXPECT_TRUE(client->Await<MinigameEndedMessage>().ItemRewards->IsEmpty());
    const auto isGiven = [&] {
        for (int request = 0; request < 2; ++request)
            client->Synchronize();
        return client->Take<CollectAllMinigameRewardItemsMessage>();
    };
    EXPECT_FALSE(isGiven());
    client->Send(StartCombatMessage());
    client->Await<StartCombatMessage>();
    client->Send(SellItemMessage{.ItemId = ada.Inventory.Items().front()->ItemId, .ItemAmount = 1});
    EXPECT_FALSE(isGiven()) << "in the middle of a fight, whose loot needs that room";
    client->Send(EndCombatMessage());
    const auto given = isGiven();
    EXPECT_TRUE(given && !given->ClaimedItems.IsEmpty());
}

TEST_F(ClanEventsTest, KeepLootUntilThereIsRoom)
{
    for (const auto &[itemId, item] : ItemDatabase::ItemList)
        if (item->EquipmentSlot != EquipmentSlot::None)
            ada.AddItem(itemId, 1);
    Join(*client, CombatBigLootDaily);
    Start(*client);
    ASSERT_TRUE(StepUntil([&] { return !ada.WaitingItems.IsEmpty(); }, 1));
    client->Synchronize();
    while (const auto round = client->Take<CombatClanLootEventPlayersDealtDamageMessage>())
        EXPECT_TRUE(round->ReceivedLoot.IsEmpty()) << "the client would add it to the inventory";
    ada.RemoveItem(ada.Inventory.Items().front()->ItemId, 1);
    client->Synchronize();
    EXPECT_FALSE(client->Take<CollectAllMinigameRewardItemsMessage>()) << "the event still continues";

    const auto [itemId, amount] = *ada.WaitingItems.begin();
    server->Console.Run("event-end Ada");
    client->Synchronize();
    EXPECT_EQ(client->Await<CollectAllMinigameRewardItemsMessage>().ClaimedItems.At(itemId), amount);
    EXPECT_EQ(ada.GetItemAmount(itemId), amount);
}

TEST_F(ClanEventsTest, KeepUnclaimedRewardsOfOlderSaves)
{
    constexpr auto file = "Practice server/world.json";
    server.reset();
    auto text = PersistentData::Read(file).value();
    const std::string nothing = R"("Unclaimed":{})";
    text.replace(text.find(nothing), nothing.size(), R"("Unclaimed":{"Ada":{"227":2}})");
    PersistentData::Write(file, text);
    server = std::make_unique<PracticeServer>(port);
    EXPECT_EQ(server->Players.Find("Ada")->WaitingItems.At(227), 2);
}

TEST_F(ClanEventsTest, OfASkillYieldMoreThanAnyTask)
{
    std::set<Skill> skills;
    for (int draw = 0; draw < 100; ++draw)
        for (const auto kind : {Gathering, Crafting})
            skills.insert(ClanEventTypes::RollSkill(kind, server->Random));
    for (const auto &[level, size] : {std::pair(1, 1), {1, 8}, {30, 1}, {120, 3}})
        for (const auto skill : skills) {
            EqualPlayers party(size, level);
            ClanEvent event("", ClanEventTypes::TypeFor(skill), skill, party.Pointers, server->Random);
            for (int round = 0; round < 200; ++round) // ten minutes
                event.RunSkillingRound();
            const auto reward = EventReward::Of(event, event.Members().front());
            ASSERT_TRUE(reward.Items);
            for (const auto &[type, tasks] : TaskDatabase::Tasks)
                for (const auto &[id, task] : tasks) {
                    if (task->Skill != skill || task->Disabled || task->BaseTime <= 0 ||
                        task->LevelRequirement > level)
                        continue;
                    SCOPED_TRACE(task->Name + " at level " + std::to_string(level));
                    auto worker = party.All[0];
                    for (const auto &[item, amount] : task->Costs)
                        worker.AddItem(item, 1000 * amount);
                    worker.Task = PlayerTask{type, id};
                    const auto earned = CatchUpOffline(worker, 600).SkillingOfflineProgress.value();
                    EXPECT_GT(reward.Experience, earned.OfflineExperiences.at(0));
                    if (task->ItemReward == reward.Items->Item)
                        EXPECT_GT(reward.Items->Amount, earned.ReceivedItemAmounts.at(0));
                }
        }
}

TEST_F(ClanEventsTest, FightsYieldMoreThanAnyMonster)
{
    constexpr int steak = 117, tries = 5;
    server->Random.Seed(1);
    for (const auto &[kind, earnings] :
         {std::pair(CombatBigExpDaily, &Experience), {CombatBigLootDaily, &Wealth}})
        for (const auto &[level, size] : {std::pair(1, 1), {30, 8}, {60, 3}, {120, 1}}) {
            double together = 0;
            std::map<std::string, double> alone; // by monster
            for (int i = 0; i < tries; ++i) {
                EqualPlayers party(size, level);
                const auto before = party.All[0];
                ClanEvent event("", kind, Skill::Strength, party.Pointers, server->Random);
                int rounds = 0;
                for (; event.EnemyHealth > 0; ++rounds)
                    event.AttackEnemy(server->Random);
                together += earnings(party.All[0]) - earnings(before);
                for (const auto &[id, monster] : TaskDatabase::Tasks.At(TaskType::Combat)) {
                    if (monster->Disabled || monster->IsBoss || monster->LevelRequirement > level)
                        continue;
                    auto fighter = before;
                    fighter.AddItem(steak, 1000);
                    fighter.AutoEatPercentage = 50;
                    fighter.Fight = PlayerFight{id, monster->AttackStyleWeakness};
                    CatchUpOffline(fighter, rounds * 3);
                    fighter.RemoveItem(steak, 1000);
                    alone[monster->Name] += earnings(fighter) - earnings(before);
                }
            }
            for (const auto &[name, earned] : alone)
                EXPECT_GT(together, earned) << name << " at level " << level << ", " << size << " members";
        }
}

/// Bots would otherwise continue the event alone, or wait forever for a player to start one. In the meantime
/// the clan could not begin such an event, or invite the bots to anything else.
TEST_F(ClanEventsTest, EndWithoutRealPlayers)
{
    auto &bot = *server->Players.Find("Runa");
    server->Clans.AddMember(*server->Clans.Find("Lighthouse"), bot);
    const auto inviteBot = [&](ClanEventType type) {
        Join(*client, type);
        client->Send(InviteClanToEventMessage());
        EXPECT_TRUE(StepUntil([&] { return server->Parties.FindByPlayer(bot); }, 0.05));
    };
    inviteBot(CombatBigExpDaily);
    client->Send(LeaveClanEventMessage());
    EXPECT_TRUE(StepUntil([&] { return !server->Parties.FindByPlayer(bot); }, 0.05));

    inviteBot(CombatBigExpDaily);
    Start(*client);
    client->Send(LeaveMinigameMessage());
    EXPECT_TRUE(StepUntil([&] { return !server->ClanEvents.FindByPlayer(bot); }, 0.05));
    Join(*client, CombatBigExpDaily);

    server->Clans.Find("Lighthouse")->Guild.AddUnlockedUpgrade(UpgradeType::clan_upgrade_easy_events);
    inviteBot(Gathering);
    client->Send(StartClanEventMessage{.AutoRun = true});
    client->Await<StartClanEventMessage>();
    client.reset();
    EXPECT_TRUE(StepUntil([&] { return server->GameServer.SignedInExceptBots().empty(); }, 0.05));
    EXPECT_TRUE(server->ClanEvents.FindByPlayer(ada)) << "the player can still return to it";
    SignInBo();
    for (int second = 0; second < 100; ++second)
        Clock::Step(1);
    EXPECT_FALSE(server->ClanEvents.FindByPlayer(ada)) << "Bo may want to start the next event";
    EXPECT_FALSE(server->ClanEvents.FindByPlayer(bot)) << "the next event would start without the player";
}

/*
 * These tests lead Ann through clan events, from the lobby to the reward, while the server runs
 * the same event with bots or a second client. A story usually opens a lobby, invites the clan,
 * starts the event and lets time pass with PassMinutes, which synchronizes both sides every five
 * seconds. Console commands replace what would take long or depend on others, such as ending an
 * event or making a bot leave. The sync check defined first compares the client's party and event
 * with the server's, and scenes that invent client data skip it by its name.
 */
#include "tests/stories/clanevents/EventStory.h"
#include "server/clanevents/ClanEvents.h"

#include "data/clanevents/ClanEventRules.h"
#include "engine/GameTime.h"
#include "messages/RaidMessages.h"
#include "messages/TaskMessages.h"
#include "screens/party/CombatGroupMemberPopup.h"
#include "screens/player/ProfilePanel.h"
#include "screens/skilling/ContentPageTasks.h"
#include "screens/skilling/LoginPopup.h"
#include "tests/SampleItems.h"
#include "ui/popups/OpenPopup.h"

namespace
{
// Compares what the client shows with the server's state for the same player. A player in no party
// must see the type None.
const SyncCheck clanEvent("clan event", [](const Player &serverPlayer, PracticeServer &server) {
    const auto *party = server.Parties.FindByPlayer<EventParty>(serverPlayer);
    EXPECT_EQ(ClanEventParty::Instance().EventType(), party ? party->Type : ClanEventType::None);
    auto &shown = MinigameManager::Instance();
    const auto *running = server.ClanEvents.FindByPlayer(serverPlayer);
    // Both sides must agree on whether an event is running before its details are compared. If
    // they differ, the check stops here.
    ASSERT_EQ(shown.IsActiveAndLocalPlayerIsParticipating(), running != nullptr);
    if (!running)
        return;
    if (ClanEventRules::IsCombatEvent(running->Type)) // other types of events have no enemy
        EXPECT_EQ(ClanEventFight::Instance().EnemyHealth(), running->EnemyHealth);
    // Equal sizes together with finding each server member by name mean that the client shows no
    // additional participant.
    EXPECT_EQ(shown.Participants().size(), running->Members().size());
    for (const auto &member : running->Members())
        EXPECT_TRUE(shown.Find(member.Player->Username)) << member.Player->Username;
});
} // namespace

TEST_F(EventStory, AGatheringEventPausesTheTaskAndGivesAReward)
{
    PlayInAClan();
    // Starts a task first, so that the event has something to pause and to resume afterwards.
    Mine();
    OpenEventLobby(ClanEventType::Gathering);
    InviteClan();
    // The list is numbered from 1, so index 6 holds the seventh member.
    EXPECT_EQ(Party().members.members[6].button.Text(), "7. Ann - " + Text("member"));
    TakeScreenshot("event-party");
    StartEvent();
    EXPECT_EQ(Event().Participants().size(), 3);
    EXPECT_EQ(Event().Find("Ann")->AttackPower, 30);
    EXPECT_FALSE(TaskManager::Instance().ActiveTask);
    PassMinutes(1);
    // This is 10 points per second. The full ten minutes give the 6000 points expected in the
    // final popup.
    EXPECT_EQ(Event().Find("Ann")->EventProgress, 600);
    TakeScreenshot("event-gathering");

    // Only the page is closed. Ann still takes part, which is why the banner appears and why
    // starting another task is refused below.
    Click(EventPage().leaveView);
    EXPECT_TRUE(Banner().IsActive());
    EXPECT_EQ(NavigationManager::Instance().ActiveContent(), Content::HomePage);
    TakeScreenshot("event-banner");
    Open(Content::Mining);
    Click(ActivePage<ContentPageTasks>().FindTile(0)->button);
    EXPECT_EQ(NextMessage(), Text("leave_minigame_before_doing_this"));
    CloseMessage();
    Click(Banner().returnToEvent);
    EXPECT_TRUE(EventPage().IsActive());
    EXPECT_FALSE(Banner().IsActive());

    // Read before the event ends, because its reward is checked as an increase of 5.
    const int credits = PlayerData::Instance().AccumulatedClanCredits();
    // Together with the first minute this makes more than ten minutes, so the event ends by itself
    // and not through the console.
    PassMinutes(9.2);
    auto &end = Popup<MinigameEndedPopup>();
    ASSERT_TRUE(end.IsOpen());
    EXPECT_EQ(end.pointsReceived.Text(), "Points: 6000");
    EXPECT_EQ(end.rewardPotentialUnlocked.Text(), "Extra reward earned: 30%");
    EXPECT_EQ(end.rewards.Size(), 1);
    EXPECT_EQ(PlayerData::Instance().AccumulatedClanCredits(), credits + 5);
    TakeScreenshot("event-ended");
    Click(end.continueButton);
    // The mining task that the event had paused runs again without Ann starting it.
    EXPECT_TRUE(TaskManager::Instance().IsActive(TaskType::Mining, 0));

    OpenClan();
    Page().EnterClanPage(Page().Panels()->GetTabIndex(Events()));
    AdvanceTime(0.2);
    const auto &entry = EntryOf(ClanEventType::Gathering);
    EXPECT_EQ(entry.dailyCompletions.Text(), "Today: 1 of 3");
    // One of three daily completions is used, but the waiting time alone already blocks a new
    // lobby, as the refused click shows.
    EXPECT_NE(entry.cooldown.Text(), "Wait: None");
    TakeScreenshot("event-list");
    Click(entry.createParty);
    EXPECT_EQ(NextMessage(), Text("event_is_on_cooldown"));
    CloseMessage();
    ExpectSynchronized();
}

TEST_F(EventStory, APlayerRejoinsAfterALostConnection)
{
    PlayInAClan();
    Mine();
    OpenEventLobby(ClanEventType::Gathering);
    InviteClan();
    StartEvent();
    PassMinutes(2);
    QuitGame();
    // Signe leaves while Ann is offline. After the login Ann's client must show the event as it is
    // now, not as she left it.
    server->Console.Run("event-leave Signe");
    Clock::Step(20);
    StartGame();
    EnterGame(ann);
    ASSERT_TRUE(WaitUntil([] { return Event().IsActiveAndLocalPlayerIsParticipating(); }));
    EXPECT_FALSE(Popup<LoginPopup>().ended.IsVisible())
        << "the event had not ended when the player disconnected";
    // Closes the popups that the login has opened, so that they do not cover the event in the
    // screenshot.
    Popups::CloseAll();
    PassMinutes(1);
    const auto left = Event().CurrentMinigame->EndTime - GameTime::Now();
    // 120 seconds before the disconnection, 20 offline and 60 after it leave 600 - 200 = 400. The
    // tolerance covers the time needed to log in.
    EXPECT_NEAR(std::chrono::duration<double>(left).count(), 400, 30);
    TakeScreenshot("event-taken-in-again");
    // The progress made while Ann was away must have reached her client too, so the server's
    // figures are compared for each member.
    for (const auto &member : server->ClanEvents.FindByPlayer(ann)->Describe())
        EXPECT_EQ(Event().Find(member.Username)->EventProgress, member.CurrentProgress) << member.Username;
    ExpectSynchronized();

    // Seven minutes are 420 seconds, a little more than the event has left.
    PassMinutes(7);
    EXPECT_TRUE(Popup<MinigameEndedPopup>().IsOpen());
    // The paused task has survived the new login as well.
    EXPECT_TRUE(TaskManager::Instance().IsActive(TaskType::Mining, 0));
    ExpectSynchronized();
}

TEST_F(EventStory, RepeatsUntilAutoRunIsEnded)
{
    PlayInAClan();
    OpenEventLobby(ClanEventType::Crafting);
    EXPECT_FALSE(Party().autoStart.IsOn());
    Click(Party().autoStart);
    EXPECT_NE(NextMessage().find("needs the upgrade"), std::string::npos);
    CloseMessage();
    // The refused click must not leave the switch turned on.
    EXPECT_FALSE(Party().autoStart.IsOn());

    // The upgrade is written directly into the server's clan, so the client's copy needs the same
    // change before it allows auto-run.
    OwnClan().Guild.UnlockedUpgrades.insert(UpgradeType::clan_upgrade_easy_events);
    GuildManager::GetOurGuild().AddUnlockedUpgrade(UpgradeType::clan_upgrade_easy_events);
    Click(Party().autoStart);
    EXPECT_TRUE(Party().autoStart.IsOn());
    StartEvent();
    EXPECT_TRUE(EventPage().endAutoRun.IsVisible());
    // Ending the event begins the next one at once. The popup with the result then lies above the
    // page of the new event.
    EndEvent();
    EXPECT_TRUE(Popup<MinigameEndedPopup>().IsOpen());
    EXPECT_TRUE(EventPage().IsActive()) << "the next event has begun";
    Click(Popup<MinigameEndedPopup>().continueButton);
    Click(EventPage().endAutoRun);
    Confirm();
    // The response arrives while the page is hidden. When Ann returns, the button must still be
    // disabled.
    Click(EventPage().leaveView); // before the response arrives
    ASSERT_TRUE(WaitUntil([] { return !Event().CurrentMinigame->AutoRun; }));
    Click(Banner().returnToEvent);
    EXPECT_FALSE(EventPage().endAutoRun.IsInteractable());
    // With auto-run ended, no further event follows, and both the page and the current event are
    // gone.
    EndEvent();
    EXPECT_FALSE(EventPage().IsActive());
    EXPECT_FALSE(Event().CurrentMinigame);
    Click(Popup<MinigameEndedPopup>().continueButton);

    // The finished events would otherwise keep this type on cooldown, and the lobby would be
    // refused.
    server->Console.Run("event-reset Ann");
    OpenEventLobby(ClanEventType::Crafting);
    StartEvent();
    Click(EventPage().leaveView);
    // Unlike leaving the view, this leaves the event itself, so the server must no longer list Ann
    // as a participant either.
    Click(Banner().exitEvent);
    Confirm();
    Synchronize();
    EXPECT_FALSE(Event().CurrentMinigame);
    EXPECT_FALSE(Banner().IsActive());
    EXPECT_FALSE(server->ClanEvents.FindByPlayer(ann));
    ExpectSynchronized();
}

TEST_F(EventStory, JoiningAnEventCollectsTheFightsLoot)
{
    // The fixture raises many skills but not health, which Ann needs here for her fight and the
    // combat event.
    ann.SetLevel(Skill::Health, 60);
    PlayInAClan();
    NetworkClient::SendData(StartCombatMessage{.TaskId = 0});
    Synchronize();
    FightManager::Instance().ImmediatelyBeginCombat(TaskDatabase::GetTask(TaskType::Combat, 0));
    // Waits in small steps until the fight has dropped something. Without uncollected loot the
    // test would prove nothing.
    ASSERT_TRUE(
        StepUntil([] { return FightManager::Instance().Loot.LootedItems().Stacks().size() > 0; }, 0.05));

    // Both bots enter the party before the invitation, so Ann is the third participant once she
    // accepts.
    server->Console.Run("event-party Signe CombatBigExpDaily");
    server->Console.Run("event-party Tjark CombatBigExpDaily");
    server->Console.Run("event-invite Signe");
    Synchronize();
    AdvanceTime(0.5);
    TapToast("Signe invites you to a clan event");
    AdvanceTime(0.2);
    Confirm();
    ASSERT_TRUE(WaitUntil([] { return ClanEventParty::Instance().Participants().size() == 3; }));
    EXPECT_FALSE(FightManager::Instance().IsRunning());
    // Joining stops the fight and collects its loot. The following synchronization checks that
    // client and server agree on the result.
    EXPECT_TRUE(FightManager::Instance().Loot.LootedItems().Stacks().empty());
    Synchronize();
    ExpectSynchronized();

    StartEvent();
    EXPECT_EQ(ClanEventFight::Instance().EnemyMaxHealth(), 4800);
    PassMinutes(0.5);
    EXPECT_LT(ClanEventFight::Instance().EnemyHealth(), 4800);
    EXPECT_GT(Event().Find("Ann")->ExperienceReceived, 0);
    TakeScreenshot("event-experience");
    Click(EventPage().combat.players[0].info);
    EXPECT_TRUE(WaitUntil([this] { return Popup<CombatGroupMemberPopup>().IsOpen(); }));
    EXPECT_EQ(Popup<CombatGroupMemberPopup>().name.Text(), "Signe");
    Popup<CombatGroupMemberPopup>().Close();
    // With one health point left, the next blow defeats Ann, which ends the event for her without
    // a long fight.
    server->Console.Run("event-health Ann 1");
    // PassMinutes works in whole rounds of five seconds, so 0.1 minutes, or 6 seconds, become two
    // rounds and last 10 seconds.
    PassMinutes(0.1);
    EXPECT_NE(NextMessage().find("is defeated"), std::string::npos);
    TakeScreenshot("event-experience-ended");
    CloseMessage();
    EXPECT_FALSE(Event().CurrentMinigame);
    ExpectSynchronized();
}

TEST_F(EventStory, ACombatEventGivesLoot)
{
    PlayInAClan();
    OpenEventLobby(ClanEventType::CombatBigLootDaily);
    InviteClan();
    StartEvent();
    EXPECT_FALSE(EventPage().loot.IsInteractable());
    // It is not known when loot will drop, so the loop looks after every 10 seconds for at most 60
    // rounds, about ten minutes. The assertion below tells a drop from running out of rounds.
    for (int i = 0; i < 60 && !EventPage().loot.IsInteractable(); ++i)
        PassMinutes(0.1);
    ASSERT_TRUE(EventPage().loot.IsInteractable());
    TakeScreenshot("event-loot");
    Click(EventPage().loot);
    EXPECT_GT(Popup<ClanCombatLootEventFinishedPopup>().players.Size(), 0);
    Popup<ClanCombatLootEventFinishedPopup>().Close();
    Synchronize();
    ExpectSynchronized();
    EndEvent();
    // During the event the summary had to be opened with the loot button. At the end it opens by
    // itself.
    EXPECT_TRUE(Popup<ClanCombatLootEventFinishedPopup>().IsOpen());
    EXPECT_EQ(Popup<ClanCombatLootEventFinishedPopup>().title.Text(), "Big old turkey has fallen");
    TakeScreenshot("event-loot-ended");
    OpenClan();
    Page().EnterClanPage(Page().Panels()->GetTabIndex(Events()));
    AdvanceTime(0.2);
    // The lobby was opened from the list of combat events. Entering the tab again must not keep
    // that choice.
    EXPECT_TRUE(EntryOf(ClanEventType::Gathering).IsActive()) << "skilling events are listed first again";
    ExpectSynchronized();
}

TEST_F(EventStory, ShowsThatAnEventGaveNoLoot)
{
    PlayInAClan();
    OpenEventLobby(ClanEventType::CombatBigLootDaily);
    StartEvent();
    // The event ends right after it has begun, before anything can drop. The summary must then be
    // open with an empty list and a note.
    EndEvent();
    const auto &summary = Popup<ClanCombatLootEventFinishedPopup>();
    EXPECT_TRUE(summary.IsOpen());
    EXPECT_EQ(summary.players.Size(), 0);
    EXPECT_TRUE(summary.noRewards.IsVisible());
    TakeScreenshot("event-loot-for-nobody");
}

TEST_F(EventStory, LootWaitsForRoomInTheInventory)
{
    // One of each wearable item fills Ann's inventory before she logs in, so that loot has to
    // wait.
    for (const auto &[itemId, item] : ItemDatabase::ItemList)
        if (item->EquipmentSlot != EquipmentSlot::None)
            ann.AddItem(itemId, 1);
    PlayInAClan();
    StartWithBots(ClanEventType::CombatBigLootDaily);
    // This is a reference, so the loop sees receivers that are added later. It goes on until Ann
    // has waiting loot and the client knows of a receiver.
    const auto &receivers = ClanEventFight::Instance().LootReceivers();
    for (int i = 0; i < 60 && (ann.WaitingItems.IsEmpty() || receivers.empty()); ++i)
        PassMinutes(0.1);
    // A copy, because the waiting items are handed over as soon as there is room, and the amount
    // is still needed then.
    const auto loot = ann.WaitingItems;
    ASSERT_FALSE(loot.IsEmpty());
    EndEvent();
    const auto &summary = Popup<ClanCombatLootEventFinishedPopup>();
    EXPECT_GT(summary.players.Size(), 0) << "the bots have received loot";
    EXPECT_TRUE(summary.noRewards.IsVisible());
    EXPECT_EQ(summary.noRewards.Text(), Text("minigame_rewards_wait"));
    TakeScreenshot("event-loot-waits");
    game->popups.CloseAllActivePopups();
    // Removing one item makes room, and the waiting loot must then arrive without any action by
    // Ann.
    server->Console.Run("take Ann " + ann.Inventory.Items().front()->Name + " 1");
    Synchronize();
    const auto &[itemId, amount] = *loot.begin();
    EXPECT_EQ(PlayerData::Instance().GetItemAmount(itemId), amount);
    ExpectSynchronized();
}

TEST_F(EventStory, ADeclinedInvitationCanBeOpenedAgain)
{
    Play(ann);
    // Opening the popup without an offer must show nothing, not even the background that darkens
    // the game.
    Popups::Open<MinigameInvitationPopup>();
    AdvanceTime(0.2);
    EXPECT_FALSE(game->popups.Background()->IsActive()) << "no invitation is open";
    server->Console.Run("event-offer mining 30");
    Synchronize();
    auto &offer = Popup<MinigameInvitationPopup>();
    ASSERT_TRUE(offer.IsOpen());
    AdvanceTime(0.2);
    TakeScreenshot("event-offer");
    // A raid party blocks accepting. The open popup has to notice both joining and leaving it
    // without being opened again.
    NetworkClient::SendData(CreateRaidsLobbyMessage{.RaidType = RaidType::ReckoningOfTheGods});
    ASSERT_TRUE(WaitUntil([&] { return !offer.accept.IsInteractable(); }));
    EXPECT_EQ(offer.cannotJoinReason.Text(), Text("leave_raid_party_first"));
    TakeScreenshot("event-offer-in-a-raid");
    NetworkClient::SendData(LeaveRaidLobbyMessage());
    EXPECT_TRUE(WaitUntil([&] { return offer.accept.IsInteractable(); }));
    // Declining only closes the popup. The offer remains, and the button on the profile opens it
    // again.
    Click(offer.decline);
    Open(Content::HomePage);
    auto &profile = ActivePage<ProfilePanel>();
    EXPECT_EQ(profile.activity.Text(), Text("profile_current_activity_idle"));
    Click(profile.clanEvent);
    EXPECT_TRUE(offer.IsOpen());
    Click(offer.accept);
    Synchronize();
    // The offer runs out after 30 seconds, and the event then begins with Ann because she has
    // accepted.
    PassMinutes(0.5);
    EXPECT_TRUE(Event().IsActiveAndLocalPlayerIsParticipating());
    EXPECT_TRUE(EventPage().IsActive());

    // Fills the inventory, so that the reward does not fit.
    for (int itemId = 1; ann.Inventory.Stacks().size() < 200 && itemId < 900; ++itemId)
        if (const auto *item = ItemDatabase::FindItem(itemId); item && ann.CanAddItem(itemId, 1))
            server->Console.Run("give Ann " + std::to_string(itemId) + " 1");
    // The items were given on the server, so the client must learn of the full inventory before
    // the event ends.
    Synchronize();
    // Passes the event's ten minutes. The reward finds no room and is kept, and the popup says so
    // instead of listing it.
    PassMinutes(10.1);
    ASSERT_TRUE(Popup<MinigameEndedPopup>().IsOpen());
    EXPECT_TRUE(Popup<MinigameEndedPopup>().noRewards.IsVisible());
    EXPECT_EQ(Popup<MinigameEndedPopup>().noRewards.Text(), Text("minigame_rewards_wait"));
    TakeScreenshot("event-ended-without-room");
    ExpectSynchronized();

    Popups::CloseAll();
    server->Console.Run("event-offer fishing 5");
    Synchronize();
    EXPECT_TRUE(offer.IsOpen());
    // The two rounds last 10 seconds and pass the 5 seconds of the offer. Ann has not accepted, so
    // the event begins without her.
    PassMinutes(0.1);
    EXPECT_FALSE(offer.IsOpen()) << "the event has begun";
    EXPECT_FALSE(profile.clanEvent.IsVisible());
    NetworkClient::SendData(JoinMinigameMessage()); // as if clicked just before the event ended
    EXPECT_NE(NextMessage().find("too late"), std::string::npos);
    CloseMessage();
    ExpectSynchronized();

    QuitGame();
    // Copies the stack before it is removed, because its id and amount are both needed for the
    // call that changes the inventory.
    const auto stack = ann.Inventory.Stacks().front().value();
    // Room is made while Ann is offline, so the kept reward has to be delivered at the next login,
    // together with a message.
    ann.RemoveItem(stack.ItemId, stack.Amount);
    StartGame();
    EnterGame(ann);
    EXPECT_NE(NextMessage().find("had no room before"), std::string::npos);
    ExpectSynchronized();
}

TEST_F(EventStory, AllMembersReceiveTheSameReports)
{
    auto &bo = AddPlayer("Bo");
    server->Console.Run("clan-join Bo Lanternkeepers member");
    PlayInAClan();
    auto otherClient = Join(bo);
    OpenEventLobby(ClanEventType::CombatBigExpDaily);
    otherClient.Send(JoinClanEventMessage{.EventType = ClanEventType::CombatBigExpDaily});
    // Bo's message must reach the server first. Only then can synchronizing Ann's client show him
    // in her party.
    Synchronize(otherClient);
    Synchronize();
    EXPECT_EQ(ClanEventParty::Instance().Participants(), (std::set<std::string>{"Ann", "Bo"}));
    StartEvent();
    EXPECT_EQ(otherClient.Await<StartClanEventMessage>().ParticipatingPlayers->size(), 2);
    PassMinutes(0.2);
    // Adds up the damage that Ann's client shows, then subtracts what Bo's reports contain. If Ann
    // sees 300 and Bo receives 120 and 180, the rest is 0.
    int damage = 0;
    for (const auto &participant : Event().Participants())
        damage += participant.EventProgress;
    while (damage > 0) // fails the test if a report is missing
        for (const auto &[index, dealt] :
             otherClient.Await<CombatClanEventPlayersDealtDamageMessage>().PlayerDamagesByIndex)
            damage -= dealt;
    // A negative rest would mean that Bo was told of more damage than Ann's client has counted.
    EXPECT_EQ(damage, 0);

    otherClient.Send(LeaveMinigameMessage());
    Synchronize(otherClient);
    Synchronize();
    // Bo's departure must not end the event for Ann, who goes on alone.
    EXPECT_EQ(Event().Participants().size(), 1);
    ExpectSynchronized();
}

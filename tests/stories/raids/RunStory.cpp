/*
 * Plays raids in the game client against a practice server and checks that both sides hold the
 * same raid. A test signs Ann in, begins a raid with some bots or none, then acts through clicks,
 * network messages and console commands, and waits for the results before it goes on. The raids
 * check compares the client's running raid with the server's run, while BattleEvents counts what
 * happens in the fights. Console commands change the server's state first, so the tests
 * synchronize or wait before they read the result from the client.
 */
#include "messages/ItemMessages.h"
#include "messages/TaskMessages.h"
#include "screens/market/PlayerMarketPage.h"
#include "screens/raids/lobby/RaidsContentPage.h"
#include "screens/raids/popups/EnemySimpleStatsPopup.h"
#include "screens/raids/popups/RaidNodesPopup.h"
#include "screens/raids/popups/RaidPlayerStatsPopup.h"
#include "screens/raids/popups/RaidSummaryPopup.h"
#include "server/raids/RaidRuns.h"
#include "state/skilling/TaskManager.h"
#include "tests/stories/raids/RaidStory.h"
#include "ui/popups/LoadingPopup.h"
#include "ui/popups/Popups.h"

using namespace SampleItems;

namespace
{
constexpr int PaleGemstone = 225, MossyGemstone = 227;

const SyncCheck raids("raid", [](const Player &serverPlayer, PracticeServer &server) {
    const auto *raid = RaidManager::Instance().Running();
    const auto *run = server.RaidRuns.FindByPlayer(serverPlayer);
    // Either both sides have a raid or neither has. The assertion leaves the lambda on a mismatch,
    // so testing raid alone is enough before run is dereferenced.
    ASSERT_EQ(raid != nullptr, run != nullptr);
    if (!raid)
        return;
    EXPECT_EQ(raid->Vault.Items(), run->Vault().Items());
    EXPECT_EQ(raid->Nodes.CurrentNodeIndex(), run->Nodes().CurrentNodeIndex());
    // The loop takes its bound from the client's list and indexes the server's list with it, so
    // different sizes must stop the check here. Both lists also have to keep the same order.
    ASSERT_EQ(raid->Players.size(), run->Party().size());
    for (size_t i = 0; i < raid->Players.size(); ++i) {
        const auto &shown = *raid->Players[i];
        const auto &member = *run->Party()[i];
        EXPECT_EQ(shown.Username, member.Player.Username);
        EXPECT_EQ(shown.Health, member.Health) << shown.Username;
        // The server keeps worn items as plain ids. The database tells which slot an item belongs
        // to, and the client must show the item in that slot.
        for (const int itemId : member.Equipment.ItemIds)
            EXPECT_EQ(shown.GetItemInSlot(ItemDatabase::GetItem(itemId).EquipmentSlot)->ItemId, itemId);
    }
    if (!raid->Fortress)
        return;
    EXPECT_EQ(raid->Fortress->Health(), run->Fortress()->Health());
    EXPECT_EQ(raid->Fortress->Offence(), run->Fortress()->Offence());
    for (const auto type : CitadelFortress::EnemyTypes) {
        EXPECT_EQ(raid->Fortress->DefenceAgainst(type), run->Fortress()->DefenceAgainst(type));
        EXPECT_EQ(raid->Fortress->EnemiesLeft(type), run->Fortress()->EnemiesLeft(type));
    }
});

/// Counts the events of a raid's battles.
struct BattleEvents {
    int Hits = 0, Misses = 0, Arrows = 0, AutoEating = 0, Deaths = 0;

    BattleEvents()
    {
        // An attack with damage 5 raises Hits and one with damage 0 raises Misses. Ammo is counted
        // on its own, so an arrow that misses raises both Misses and Arrows.
        subscriptions.Subscribe(NetworkEvents::OnRaidPlayerAttackedEnemy, [this](const auto &hit) {
            ++(hit.Damage > 0 ? Hits : Misses);
            Arrows += hit.UsedAmmoItemId > 0;
        });
        subscriptions.Subscribe(RaidPlayer::OnHealthAdded, [this] { ++AutoEating; });
        // The event belongs to the class and passes the player, so it is not limited to Ann. The
        // comparison adds 1 if the health is 0 at that moment and 0 otherwise.
        subscriptions.Subscribe(RaidPlayer::OnTakeDamage,
                                [this](const RaidPlayer &player, int) { Deaths += player.Health == 0; });
    }

private:
    // The handlers capture this, so the object must stay at its address. As the last member, the
    // subscriptions are destroyed before the counters that the handlers write to.
    Subscriptions subscriptions;
};
} // namespace

TEST_F(RaidStory, ReckoningOfTheGodsCanBeCompleted)
{
    for (const auto skill : {Skill::Smithing, Skill::Crafting, Skill::Rigour, Skill::Strength, Skill::Health})
        ann.SetLevel(skill, 20);
    PlayerOf(BotName::Runa).SetLevel(Skill::Health, 2); // low, so that the bot dies soon
    Play(ann);
    // An ordinary activity is started first, to show below that beginning a raid ends it.
    NetworkClient::SendData(StartTaskMessage{.TaskType = int(TaskType::Mining)});
    ASSERT_TRUE(WaitUntil([] { return TaskManager::Instance().ActiveTask.has_value(); }));
    Begin(RaidType::ReckoningOfTheGods, {BotName::Runa, BotName::Eskil});
    EXPECT_FALSE(TaskManager::Instance().ActiveTask);
    EXPECT_EQ(CurrentRaid().Vault.AmountOf(Pickaxe), 2);
    EXPECT_EQ(CurrentRaid().Vault.AmountOf(Coal), 100'000);
    TakeScreenshot("raid-preparation");

    // Read before the click, so that the wait ends at the first gain and the difference is the
    // experience of a single action, 2.8.
    const auto mining = PlayerData::Instance().Skills.GetExperience(Skill::Mining);
    ClickActivity(TaskType::Mining);
    const auto before = CurrentRaid().Vault.AmountOf(BronzeBar);
    ASSERT_TRUE(Happens([&] { return PlayerData::Instance().Skills.GetExperience(Skill::Mining) > mining; }));
    EXPECT_NEAR(PlayerData::Instance().Skills.GetExperience(Skill::Mining) - mining, 2.8, 1e-6);
    Synchronize();
    EXPECT_GE(CurrentRaid().Vault.AmountOf(BronzeBar), before + 1);

    Console("item bronze_bar 4");
    // The single plank limits the work to one spear, after which the activity has to end by
    // itself.
    Console("item spruce_plank 1");
    Synchronize();
    ClickActivity(TaskType::Smelting);
    EXPECT_TRUE(Popup<RaidTaskSelectionPopup>().IsOpen());
    EXPECT_EQ(Popup<RaidTaskSelectionPopup>().title.Text(), Text("smithing"));
    TakeScreenshot("raid-choice");
    const auto choices = RaidActivity::GetTaskChoices(TaskType::Smelting);
    // The popup lists its entries in the order of GetTaskChoices, so the position of the spear
    // there selects its button. The spear must be among the choices for the index to be valid.
    const auto spear = std::ranges::find(choices, int(Spear), &JobTask::ItemReward) - choices.begin();
    Click(Popup<RaidTaskSelectionPopup>().entries[size_t(spear)].button);
    ASSERT_TRUE(WaitUntil([] {
        const auto &activity = CurrentRaid().Self()->Activity;
        return activity && activity->TaskType == TaskType::Smelting;
    }));
    AdvanceTime(0.1);
    EXPECT_EQ(View().members[0].nameAndActivity.Text(), "1. Ann - Smelting");
    ASSERT_TRUE(Happens([] { return CurrentRaid().Vault.HasItem(Spear, 1); }));
    ASSERT_TRUE(Happens([] { return !CurrentRaid().Self()->Activity; })) << "no other plank is left";
    ClickVaultItem(Spear);
    EXPECT_EQ(CurrentRaid().Self()->GetItemInSlot(EquipmentSlot::RightHand)->ItemId, Spear);
    Console("item pale_gemstone");
    Synchronize();
    AdvanceTime(0.3);
    // The stone changes the spear in the right hand, so the spear has to be equipped before.
    ClickVaultItem(PaleGemstone);
    Click(Popup<ConfirmationPopup>().accept);
    ASSERT_TRUE(WaitUntil([] {
        return CurrentRaid().Self()->GetItemInSlot(EquipmentSlot::RightHand)->ItemId == RefinedSpear;
    }));
    Click(View().showPhases);
    EXPECT_TRUE(Popup<RaidNodesPopup>().IsOpen());
    Popup<RaidNodesPopup>().close.click();
    Click(View().members[0].button);
    EXPECT_TRUE(Popup<RaidPlayerStatsPopup>().IsOpen());
    Popup<RaidPlayerStatsPopup>().close.click();
    ExpectSynchronized();

    // Created before the first battle, because it only counts events from its construction on.
    const BattleEvents blows;
    ASSERT_TRUE(Happens([] { return CurrentRaid().IsFighting(); }));
    ASSERT_TRUE(Happens(
        [] { return CurrentRaid().Self()->DamageDealt > 0 && CurrentRaid().Self()->DamageTaken > 0; }));
    TakeScreenshot("raid-battle");
    ASSERT_TRUE(
        Happens([] { return CurrentRaid().Nodes.GetCurrentPhase() == RaidPhase::SubsequentPreparation; }));
    ASSERT_TRUE(Happens([] { return CurrentRaid().IsFighting(); }));
    EXPECT_GT(CurrentRaid().Players[1]->Health, 0) << "the player has been revived";
    AdvanceTime(0.5);
    Click(View().battle.enemies[0].stats);
    EXPECT_EQ(CurrentRaid().Enemies.front().Task->EnemyRigourLevel, 7);
    EXPECT_EQ(Popup<EnemySimpleStatsPopup>().rigour.Text(), "8") << "reduced by 8 %, rounded";
    Popup<EnemySimpleStatsPopup>().close.click();
    ASSERT_TRUE(Happens([] { return CurrentRaid().Nodes.GetCurrentPhase() == RaidPhase::Boss; }));
    AdvanceTime(0.5);
    TakeScreenshot("raid-boss");
    ASSERT_TRUE(Happens([] { return !Raid().IsInRaid(); }));
    EXPECT_EQ(Popup<RaidSummaryPopup>().fighters.Size(), 3u);
    AdvanceTime(0.5);
    TakeScreenshot("raid-summary");
    Popup<RaidSummaryPopup>().close.click();
    EXPECT_EQ(ann.Kills.At(PvmStatType::ReckoningOfTheGods), 1);
    // The course of a fight varies, so only the occurrence of each event is checked. The bot with
    // health level 2 makes a death likely.
    EXPECT_GT(blows.Hits, 0);
    EXPECT_GT(blows.Misses, 0);
    EXPECT_GT(blows.Arrows, 0);
    EXPECT_GT(blows.AutoEating, 0);
    EXPECT_GT(blows.Deaths, 0);
    EXPECT_TRUE(ActivePage<RaidsContentPage>().lobby.IsActive()) << "ready for the next raid";
    ExpectSynchronized();
}

TEST_F(RaidStory, GuardiansOfTheCitadelIsLostWithoutPreparation)
{
    Play(ann);
    Begin(RaidType::GuardiansOfTheCitadel, {BotName::Signe, BotName::Tjark});
    const auto &walls = View().citadel.fortress[0].bar;
    EXPECT_EQ(walls.Text(), "25.0%");
    // The fortress uses these supplies up: the walls rise from 25.0 % to 25.4 %, and nothing of
    // them stays in the vault.
    Console("item spruce_plank");
    Console("item bronze_arrow 15");
    Console("item draught_of_might");
    Synchronize();
    AdvanceTime(0.5);
    EXPECT_EQ(walls.Text(), "25.4%");
    EXPECT_EQ(CurrentRaid().Fortress->Offence(), 109);
    EXPECT_EQ(CurrentRaid().Fortress->DefenceAgainst(RaidCitadelEnemyType::Melee), 232);
    for (const int eaten : {int(Plank), int(Arrow), 728})
        EXPECT_FALSE(CurrentRaid().Vault.HasItem(eaten, 1));
    // Started before the siege to show that fighting does not interrupt it.
    ClickActivity(TaskType::Woodcutting);
    AdvanceTime(10);
    TakeScreenshot("raid-citadel");
    ExpectSynchronized();
    ASSERT_TRUE(Happens([] { return CurrentRaid().IsFighting(); }));
    EXPECT_TRUE(CurrentRaid().Self()->Activity) << "the activity continues";
    AdvanceTime(3.2);
    TakeScreenshot("raid-siege");
    ASSERT_TRUE(Happens([] { return CurrentRaid().Nodes.IsPreparation(); }))
        << "one type of enemy is defeated";
    AdvanceTime(1);
    EXPECT_EQ(View().citadel.enemyAttack.Value(), 0);
    TakeScreenshot("raid-siege-pause");
    ExpectSynchronized();
    ASSERT_TRUE(Happens([] { return !Raid().IsInRaid(); }));
    EXPECT_EQ(Popup<RaidSummaryPopup>().guardians.Size(), 3u);
    AdvanceTime(0.5);
    TakeScreenshot("raid-citadel-summary");
    game->popups.CloseAllActivePopups();
    ExpectSynchronized();

    // Ann leaves the party with the bots, so that she fights the next raid alone.
    NetworkClient::SendData(LeaveRaidLobbyMessage());
    ASSERT_TRUE(WaitUntil([] { return !RaidsLobbyManager::IsInRaidParty(); }));
    Begin(RaidType::GuardiansOfTheCitadel, {});
    ASSERT_TRUE(Happens([] { return !Raid().IsInRaid(); }));
    EXPECT_EQ(Message(), Text("raid_party_defeated"));
    TakeScreenshot("raid-defeated");
    CloseMessage();
    AdvanceTime(0.5);
    EXPECT_EQ(Message(), "");
    ExpectSynchronized();
}

/// An item fills the last free inventory slot during the raid, so the raid's reward has to wait.
TEST_F(RaidStory, TheRewardArrivesWhenASlotIsFree)
{
    // Each level gets a single reward with equal minimum and maximum, so winning yields exactly
    // two gemstones.
    ChangeGameData([](Json &document) {
        for (auto &level : document.at("RaidsLevelInfos").at("Items").as_array())
            level.as_object()["Rewards"] = JsonArray{JsonObject{
                {"ItemId", MossyGemstone}, {"ItemAmountMin", 2}, {"ItemAmountMax", 2}, {"Weight", 100}}};
    });
    // The reward item is left out, so that it finds no stack to join and needs a slot of its own.
    for (const auto &[itemId, item] : ItemDatabase::ItemList)
        if (itemId != MossyGemstone)
            ann.AddItem(itemId, 1);
    const int last = ann.Inventory.Items().back()->ItemId;
    ann.RemoveItem(last, 1);
    Play(ann);
    Begin(RaidType::GuardiansOfTheCitadel, {});
    // Takes the slot that was free when the raid began. The same item is sold later to free it
    // again.
    server->Console.Run("give Ann " + std::to_string(last) + " 1");
    // The console commands skip the preparation and the fight. The test waits for the battle
    // before it sends the win.
    Console("battle");
    ASSERT_TRUE(Happens([] { return CurrentRaid().IsFighting(); }));
    Console("win");
    ASSERT_TRUE(Happens([] { return !Raid().IsInRaid(); }));
    auto &summary = Popup<RaidSummaryPopup>();
    EXPECT_TRUE(summary.rewardWaits.IsVisible());
    AdvanceTime(0.5);
    TakeScreenshot("raid-reward-waits");
    ExpectSynchronized();

    summary.close.click();
    NetworkClient::SendData(SellItemMessage{.ItemId = last, .ItemAmount = 1});
    ASSERT_TRUE(WaitUntil([] { return PlayerData::Instance().GetItemAmount(MossyGemstone) == 2; }));
    EXPECT_NE(NextMessage().find(Text("mossy_gemstone")), std::string::npos) << Message();
    CloseMessage();
    ExpectSynchronized();
}

// The message is opened with KeepOnTabChange and must outlast the switch to the raid.
TEST_F(RaidStory, StartingARaidKeepsImportantMessagesOpen)
{
    Play(ann);
    auto &lobby = RaidsLobbyManager::Instance();
    NetworkClient::SendData(CreateRaidsLobbyMessage{.RaidType = RaidType::ReckoningOfTheGods});
    ASSERT_TRUE(WaitUntil([] { return RaidsLobbyManager::IsInRaidParty(); }));
    AdvanceTime(1);
    Popups::ShowLocalized("vault_is_full", {}, {.KeepOnTabChange = true});
    lobby.StartRaid();
    ASSERT_TRUE(WaitUntil([] { return Raid().IsInRaid(); }));
    AdvanceTime(1);
    EXPECT_EQ(Message(), Text("vault_is_full"));
}

TEST_F(RaidStory, StartingARaidClosesTheLoadingPopup)
{
    Play(ann);
    NetworkClient::SendData(CreateRaidsLobbyMessage{.RaidType = RaidType::ReckoningOfTheGods});
    ASSERT_TRUE(WaitUntil([] { return RaidsLobbyManager::IsInRaidParty(); }));
    Open(Content::PlayerMarket);
    // The answer to the trading history stays away for far longer than the test runs, so only the
    // start of the raid can close the popup.
    server->WebApi.Delay = 60;
    ActivePage<PlayerMarketPage>().front.tradingHistory.click();
    ASSERT_TRUE(Popup<LoadingPopup>().IsOpen());
    RaidsLobbyManager::Instance().StartRaid();
    ASSERT_TRUE(WaitUntil([] { return Raid().IsInRaid(); }));
    AdvanceTime(0.5);
    EXPECT_FALSE(Popup<LoadingPopup>().IsOpen());
}

#include "messages/CombatMessages.h"
#include "messages/DebugMessages.h"
#include "screens/chat/ChatboxPopup.h"
#include "screens/combat/CombatLootPopup.h"
#include "screens/combat/group/EmojiManager.h"
#include "screens/combat/group/EmojiSelectionPopup.h"
#include "screens/combat/group/GroupCombatLootPopup.h"
#include "screens/skilling/ContentPageTasks.h"
#include "server/combat/CombatGroups.h"
#include "server/party/Parties.h"
#include "state/ActivityManager.h"
#include "state/chat/ChatboxManager.h"
#include "tests/stories/party/GroupStory.h"
#include "ui/popups/GenericPopup.h"

using namespace SampleItems;

namespace
{
constexpr int DenKey = 267;

const SyncCheck group("group", [](const Player &serverPlayer, PracticeServer &server) {
    const auto team = CombatTeamManager::Instance().Team();
    const auto *party = server.Parties.FindByPlayer<CombatGroup>(serverPlayer);
    ASSERT_EQ(team != nullptr, party != nullptr);
    if (!team)
        return;
    ASSERT_EQ(team->Members().size(), party->Members.size());
    for (const auto &member : team->Members()) {
        const auto &player = *party->Members[member->MemberIndex].Player;
        EXPECT_EQ(member->Username, player.Username);
        if (member->CurrentHealth > 0)
            EXPECT_EQ(member->CurrentHealth, player.CurrentHealth()) << player.Username;
    }
});

/// The player Ann fights in a group with bots.
class GroupFightStory : public GroupStory
{
protected:
    static CombatFightPageGroup &Fighting() { return Page().groupFight; }
    Player &PlayerOf(BotName name) { return server->Bots[name].Player; }

    /// Creates a group with the bots, and starts the fight against the monster whose lobby is open.
    void StartFightWith(const std::vector<BotName> &bots)
    {
        Press(Lobby().createGroup);
        for (const auto name : bots) {
            Invite(PlayerOf(name).Username);
            CloseMessage();
        }
        ASSERT_TRUE(AreReady(bots.size() + 1));
        Click(Page().lobby.startFight);
        ASSERT_TRUE(WaitUntil([] { return Fight().IsRunning(); }));
        EXPECT_EQ(State(), CombatState::InGroupCombat);
        AdvanceTime(1.5);
    }
    /// Makes the weakest monster drop chests and die quickly.
    void MakeWispsDropChests()
    {
        ChangeMonster(BogWisp, [](auto &wisp) {
            wisp["Loot"] = Loot({Chest});
            wisp["EnemyHealth"] = 5;
        });
    }
    /// Leaves the fight view while loot is waiting. The fight continues.
    void LeaveViewWithLoot()
    {
        MakeWispsDropChests();
        Play(Ann());
        EnterLobby(BogWisp);
        StartFightWith({BotName::Tjark});
        ASSERT_TRUE(FightsUntil([] { return !Fight().Loot.LootedItems().IsEmpty(); }));
        Click(Fighting().leaveView);
    }
    static int HealthOf(std::uint8_t index) { return Fight().FindFighter(index)->CurrentHealth; }
    /// Joins a fight against the monster, in a group led by the bot Torvald.
    void JoinFightAgainst(const std::string &monster)
    {
        const auto leader = PlayerOf(BotName::Torvald).Username;
        server->Console.Run("group " + leader + " invite Ann " + monster);
        Synchronize();
        NetworkClient::SendData(
            AcceptCombatTeamInvitationMessage{.Username = "Ann", .TeamLeaderUsername = leader});
        ASSERT_TRUE(WaitUntil([] { return Group().Team() != nullptr; }));
        Click(Lobby().ready);
        ASSERT_TRUE(FightsUntil([] { return Fight().IsRunning(); }));
    }
};
} // namespace

TEST_F(GroupFightStory, ShowsEachMembersStatistics)
{
    ChangeMonster(BogWisp, [](auto &wisp) {
        wisp["Loot"] = Loot({Ore, Tin});
        wisp["EnemyHealth"] = 30;
    });
    MakeAmuletHeal();
    for (const int worn : {int(Bow), int(Arrow), int(Amulet)})
        Ann().Equipment.PutOn(ItemDatabase::GetItem(worn));
    Ann().Equipment.AmmunitionAmount = 500;
    Ann().AddItem(Haunch, 20);
    Ann().Health = 30;
    Play(Ann());
    EnterLobby(BogWisp);
    StartFightWith({BotName::Tjark, BotName::Torvald});
    TakeScreenshot("group-fight");
    for (CombatGroupPlayerPanelEntry &member : Fighting().members)
        EXPECT_TRUE(member.equipment[0].square.IsDrawn()) << member.name.Text();

    const auto infoOf = [](const std::string &name) { return Fight().Group()->StatisticsOf(name); };
    const auto haveAllAttacked = [&] {
        return std::ranges::all_of(Fight().Group()->Members(), [&](const auto &member) {
            return infoOf(member->Username).DamageDealt > 0;
        });
    };
    ASSERT_TRUE(FightsUntil(haveAllAttacked));
    Click(Fighting().food.foods[0].slot);
    int healed = 0;
    const auto effects = FightManager::OnItemEffect.Subscribe(
        [&](const auto &fighter) { healed += fighter == Fight().Self(); });
    ASSERT_TRUE(FightsUntil([&] { return Held(Haunch) == 19 && healed > 0; }));
    // Clicks two protections, because a click on the selected one would change nothing.
    for (const auto type : {AttackType::Archery, AttackType::Melee}) {
        Click(Fighting().skillsAndProtections.protections[type == AttackType::Melee ? 0 : 1].button);
        ASSERT_TRUE(WaitUntil([&] { return Fight().Protection.ProtectionOf(*Fight().Self()) == type; }));
    }
    AdvanceTime(0.3); // until the last food is eaten
    ExpectSynchronized();

    Click(Fighting().members[0].emoji);
    Click(Popup<EmojiSelectionPopup>().emojis[2].button);
    std::string response;
    const auto emojis =
        FightManager::OnEmoji.Subscribe([&](const auto &fighter, auto) { response = fighter->Username; });
    ASSERT_TRUE(FightsUntil([&] { return !response.empty(); }));
    EXPECT_NE(response, "Ann");

    Click(Fighting().chat.button);
    ASSERT_TRUE(WaitUntil([&] { return Popup<ChatboxPopup>().IsOpen(); }));
    ChatboxManager::Instance().Select(ChannelId::combatteam);
    AdvanceTime(0.3);
    Type("well struck\n");
    const auto &lines = ChatboxManager::Instance().ActiveChannel().Lines;
    ASSERT_TRUE(FightsUntil([&] { return lines.size() >= 3; })) << "each bot responds";
    Popup<ChatboxPopup>().close.click();

    ASSERT_TRUE(FightsUntil(
        [&] { return infoOf("Ann").Kills > 0 && Fight().Group()->TotalKills > infoOf("Ann").Kills; }));
    Click(Fighting().loot.open);
    Click(Popup<CombatLootPopup>().collectAll);
    Click(Popup<CombatLootPopup>().viewGroupInfo);
    EXPECT_TRUE(Popup<GroupCombatLootPopup>().IsOpen());
    EXPECT_FALSE(Popup<CombatLootPopup>().IsOpen());
    AdvanceTime(0.5);
    TakeScreenshot("group-fight-summary");
    game->popups.CloseAllActivePopups();

    server->Console.Run("group " + PlayerOf(BotName::Torvald).Username + " leave");
    ASSERT_TRUE(WaitUntil([] { return Fight().Group()->Members().size() == 2; }));
    AdvanceTime(0.3); // until the last food is eaten
    ExpectSynchronized();

    Click(Fighting().leaveView);
    EXPECT_EQ(State(), CombatState::OutOfCombatViewGroup);
    Click(Banner().exitCombat);
    EXPECT_EQ(State(), CombatState::NotInCombat);
    EXPECT_TRUE(Popup<GroupCombatLootPopup>().IsOpen());
    game->popups.CloseAllActivePopups();
    ExpectSynchronized();
    ASSERT_TRUE(FightsUntil([&] { return !server->Parties.FindByPlayer(PlayerOf(BotName::Tjark)); }));
}

TEST_F(GroupFightStory, SendsAutoEatChangesToTheServer)
{
    Ann().Upgrades = {{UpgradeType::upgrade_automatic_eating, 0}};
    Play(Ann());
    EnterLobby(BogWisp);
    Page().lobby.food.eatThreshold.SetValueAndNotify(98);
    StartFightWith({BotName::Tjark});
    Fighting().food.autoEat.toggle();
    EXPECT_EQ(Fighting().food.eatThreshold.Value(), 98);
    LeaveFight();

    EnterLobby(BogWisp);
    Page().lobby.food.eatThreshold.SetValueAndNotify(40);
    StartFightWith({BotName::Tjark});
    EXPECT_EQ(Fighting().food.eatThreshold.Value(), 40);
    ExpectSynchronized();
}

TEST_F(GroupFightStory, EndsWhenAMemberDies)
{
    ChangeMonster(MarbleGiant, [](auto &giant) {
        giant["EnemyStrengthLevel"] = 2000;
        giant["EnemyRigourLevel"] = 2000;
    });
    Play(Ann());
    JoinFightAgainst("marble_giant");
    ASSERT_TRUE(FightsUntil([] { return !Fight().IsRunning(); }));
    EXPECT_TRUE(Message().ends_with("has fallen. The fight is over.")) << Message();
    CloseMessage();
    EXPECT_TRUE(Popup<GroupCombatLootPopup>().IsOpen());
    game->popups.CloseAllActivePopups();
    ExpectSynchronized();
    ASSERT_TRUE(FightsUntil([&] { return !server->Parties.FindByPlayer(PlayerOf(BotName::Torvald)); }));
}

TEST_F(GroupFightStory, StartingATaskCollectsTheLoot)
{
    LeaveViewWithLoot();
    Open(Content::Mining);
    Click(ActivePage<ContentPageTasks>().FindTile(0)->button);
    ASSERT_TRUE(WaitUntil([] { return ActivityManager::IsIn(Activity::Task); }));
    EXPECT_GT(Held(Chest), 0);
    EXPECT_FALSE(Fight().IsRunning());
    game->popups.CloseAllActivePopups();
    ExpectSynchronized();
}

TEST_F(GroupFightStory, CollectsTheLootWhenAnotherMemberDies)
{
    LeaveViewWithLoot();
    auto &tjark = PlayerOf(BotName::Tjark);
    tjark.Inventory = {};
    tjark.SetLevel(Skill::Defence, 1);
    ASSERT_TRUE(FightsUntil([&] {
        tjark.Health = 1;
        return !Fight().IsRunning();
    }));
    EXPECT_TRUE(Message().starts_with(tjark.Username)) << Message();
    EXPECT_GT(Held(Chest), 0);
    game->popups.CloseAllActivePopups();
    ExpectSynchronized();
}

TEST_F(GroupFightStory, ShowsTheKickMessageAboveTheStatistics)
{
    MakeWispsDropChests();
    Play(Ann());
    JoinFightAgainst("bog_wisp");
    ASSERT_TRUE(FightsUntil([] { return !Fight().Loot.LootedItems().IsEmpty(); }));
    server->Console.Run("group " + PlayerOf(BotName::Torvald).Username + " kick Ann");
    Synchronize();
    EXPECT_FALSE(Fight().IsRunning());
    EXPECT_GT(Held(Chest), 0);
    EXPECT_EQ(game->popups.GetMostRecentlyOpenedPopup(), &Popup<GenericPopup>());
    EXPECT_EQ(Message(), Text("you_were_kicked_from_group"));
    CloseMessage();
    EXPECT_TRUE(Popup<GroupCombatLootPopup>().IsOpen());
    game->popups.CloseAllActivePopups();
    ExpectSynchronized();
}

TEST_F(GroupFightStory, ListsLootThatDidNotFitWhenOthersEndTheFight)
{
    MakeWispsDropChests();
    for (const auto &[itemId, item] : ItemDatabase::ItemList)
        if (itemId != Chest && itemId != Gold)
            Ann().AddItem(itemId, 1); // until the inventory is full
    Play(Ann());
    auto &torvald = PlayerOf(BotName::Torvald);
    const std::function<void()> ends[] = {
        [&] { server->Console.Run("group " + torvald.Username + " kick Ann"); },
        [&] {
            torvald.Inventory = {};
            torvald.SetLevel(Skill::Defence, 1);
            ASSERT_TRUE(FightsUntil([&] {
                torvald.Health = 1;
                return !Fight().IsRunning();
            }));
        },
    };
    for (const auto &end : ends) {
        JoinFightAgainst("bog_wisp");
        ASSERT_TRUE(FightsUntil([] { return !Fight().Loot.LootedItems().IsEmpty(); }));
        end();
        Synchronize();
        EXPECT_FALSE(Fight().IsRunning());
        EXPECT_TRUE(Popup<GenericPopup>().IsOpen());
        EXPECT_EQ(game->popups.GetMostRecentlyOpenedPopup(), &Popup<GenericPopup>());
        EXPECT_NE(Message().find("no room"), std::string::npos) << Message();
        TakeScreenshot("group-no-room");
        game->popups.CloseAllActivePopups();
        ExpectSynchronized();
        server->Console.Run("group " + torvald.Username + " leave");
    }
}

TEST_F(GroupFightStory, ContinuesAloneAfterSimulatedOfflineTime)
{
    Play(Ann());
    EnterLobby(Turkey);
    StartFightWith({BotName::Tjark});
    NetworkClient::SendData(DebugSimulateOfflineProgressionMessage{.Hours = 1});
    Synchronize();
    EXPECT_TRUE(Fight().IsRunning());
    EXPECT_FALSE(Fight().Group());
    game->popups.CloseAllActivePopups();
    ExpectSynchronized();
}

TEST_F(GroupFightStory, MembersReviveAfterEachBossKill)
{
    ChangeMonster(Griffin, [](auto &griffin) {
        griffin["EnemyHealth"] = 50;
        griffin["EnemyStrengthLevel"] = 100;
        griffin["EnemyRigourLevel"] = 2000;
        griffin["EnemyAttackInterval"] = 1500;
        griffin["AmountOfTargetsToAttack"] = 2;
        griffin["Loot"] = Loot({Chest});
    });
    for (const auto skill : {Skill::Health, Skill::Defence, Skill::Strength, Skill::Rigour})
        Ann().SetLevel(skill, 120);
    Ann().Equipment.ItemIds = {Greatsword};
    Ann().AddItem(DenKey, 6);
    PlayerOf(BotName::Runa).SetLevel(Skill::Health, 10);
    Play(Ann());
    EnterLobby(Griffin);
    Click(Popup<ConfirmationPopup>().accept);
    ASSERT_TRUE(WaitUntil([] { return State() == CombatState::InLobbySolo; }));
    StartFightWith({BotName::Runa});

    ASSERT_TRUE(FightsUntil([] { return HealthOf(1) == 0; }));
    TakeScreenshot("group-fight-fallen");
    ASSERT_TRUE(FightsUntil([] { return HealthOf(1) > 0; }));
    const int keys = 5 - Fight().Group()->TotalKills; // each fight uses up one key
    ASSERT_TRUE(WaitUntil([&] { return Held(DenKey) == keys; }));
    game->popups.CloseAllActivePopups();
    AdvanceTime(0.3); // until the last food is eaten
    ExpectSynchronized();

    Click(Fighting().endBossRun);
    Click(Popup<ConfirmationPopup>().accept);
    ASSERT_TRUE(FightsUntil([] { return !Fight().IsRunning(); }));
    EXPECT_EQ(Held(DenKey), keys);
    EXPECT_TRUE(Popup<GroupCombatLootPopup>().IsOpen());
    game->popups.CloseAllActivePopups();
    ExpectSynchronized();
}

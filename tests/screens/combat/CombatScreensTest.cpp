/*
 * Drives the combat page from the task tiles through the lobby into solo, group and boss fights.
 * The tests click tiles and buttons, answer with server messages through game.Receive, and compare
 * the combat state, the views and the messages in game.sent. A click often just sends a request,
 * and the state changes when the response arrives, so the order of clicks and messages matters.
 * Several views update on the next clock step, which is why some checks follow a step of zero
 * seconds.
 */
#include "data/clanevents/ClanBossDatabase.h"
#include "engine/LocalizationManager.h"
#include "messages/ItemMessages.h"
#include "messages/TaskMessages.h"
#include "screens/combat/CombatContentPage.h"
#include "screens/combat/CombatLootPopup.h"
#include "screens/combat/CombatPopups.h"
#include "screens/combat/UITaskCombat.h"
#include "screens/items/ItemPopups.h"
#include "screens/skilling/MultiDocumentTaskSetup.h"
#include "state/combat/FightManager.h"
#include "tests/SampleItems.h"
#include "tests/screens/skilling/TaskPagesFixture.h"
#include "ui/look/GameBackgroundManager.h"
#include "ui/motion/ParticleEffectManager.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/OpenPopup.h"

using namespace SampleItems;
using LocalizationManager::GetLocalizedValue;
using enum PlayerToggleableSetting;

namespace
{
// DenKey is an item id; the others are task ids.
constexpr int Turkey = 0, BogWisp = 3, CaveLurker = 4, Griffin = 5, Devil = 12, DenKey = 267;

class CombatScreensTest : public TaskPagesFixture
{
protected:
    // The page is a member and therefore already part of the navigation when this body configures
    // it, fills it with tasks and selects its tab.
    CombatScreensTest()
    {
        RegisterItemPopups(game.popups);
        page.UseCustomSetup<MultiDocumentTaskSetup>();
        game.tasks.SetupTasks(TaskDatabase::Tasks);
        navigation.SelectTab(Content::Combat);
    }
    // The cast to a reference throws std::bad_cast for a tile of another type, so a wrong tile
    // fails the test at once.
    UITaskCombat &Tile(int taskId) { return dynamic_cast<UITaskCombat &>(*page.FindTile(taskId)); }
    ConfirmationPopup &Confirmation() { return *game.popups.GetPopup<ConfirmationPopup>(); }
    static CombatState State() { return CombatStateManager::Instance().State(); }
    void Unlock(UpgradeType upgrade) { game.upgrades.HandleNewUnlock(upgrade, 1); }
    // Puts the item into the inventory before equipping it. The step of zero seconds lets the
    // views take up the change without moving any timer on.
    void Equip(int itemId)
    {
        Give(itemId, 1);
        game.player.Equipment.EquipItem(ItemDatabase::GetItem(itemId), 1);
        Clock::Step(0);
    }

    CombatContentPage &page = navigation.AddPage<CombatContentPage>();
};
} // namespace

TEST_F(CombatScreensTest, RequiresAnAssignmentOrABossKey)
{
    Tile(CaveLurker).OnClick();
    EXPECT_EQ(game.Message(), GetLocalizedValue("monster_not_active_assignment", "5"));
    EXPECT_EQ(State(), CombatState::NotInCombat);
    game.popups.CloseAllActivePopups();

    // Without a key the player can still accept the question, but gets a message and no request
    // goes out.
    Tile(Griffin).OnClick();
    Confirmation().accept.click();
    EXPECT_NE(game.Message(), "");
    EXPECT_TRUE(game.sent.IsEmpty());
    game.popups.CloseAllActivePopups();

    Give(DenKey, 1);
    Tile(Griffin).OnClick();
    Confirmation().accept.click();
    // Accepting only sends the request. The lobby opens when the server confirms that the key was
    // used, so the state is checked before and after the response.
    game.sent.Take<UseBossKeyMessage>();
    EXPECT_EQ(State(), CombatState::NotInCombat);
    game.Receive(UseBossKeyMessage{.ItemId = DenKey});
    EXPECT_EQ(State(), CombatState::InLobbySolo);

    // The Griffin stays unlocked until the player confirms to unlock another boss.
    page.lobby.leaveLobby.click();
    EXPECT_EQ(State(), CombatState::NotInCombat);
    // The Devil would replace the Griffin as the unlocked boss, so the question has to name what
    // the player loses. Declining keeps the Griffin open.
    Tile(Devil).OnClick();
    EXPECT_NE(Confirmation().question.Text().find("closes again: Griffin"), std::string::npos);
    Confirmation().decline.click();
    Tile(Griffin).OnClick();
    EXPECT_EQ(State(), CombatState::InLobbySolo);
    // Take has removed the key request above, so an empty outbox shows that the second visit to
    // the Griffin used no further key.
    EXPECT_TRUE(game.sent.IsEmpty());
}

TEST_F(CombatScreensTest, KeepsTheFightWhenABossIsUnlockedLate)
{
    const GameBackgroundManager background(nullptr);
    const ParticleEffectManager particles(nullptr);
    Give(DenKey, 1);
    Tile(Griffin).OnClick();
    Confirmation().accept.click();
    // The request for the Griffin is still unanswered when the player turns to the Turkey and
    // starts that fight.
    Tile(Turkey).OnClick();
    page.lobby.startFight.click();
    game.Receive(StartCombatMessage{.TaskId = Turkey});
    // In the lobbyless state this response would open the Griffin's lobby. Here it must unlock the
    // boss and leave the running fight alone.
    game.Receive(UseBossKeyMessage{.ItemId = DenKey});
    EXPECT_EQ(State(), CombatState::InSoloCombat);
    EXPECT_EQ(game.fight.Task()->TaskId, Turkey);
    EXPECT_FALSE(game.bossKeys.IsLocked(Tile(Griffin).Task))
        << "the key was used, so the boss stays accessible";
}

TEST_F(CombatScreensTest, EnablesTheFightButtonAgainWithoutAResponse)
{
    Tile(Turkey).button.click();
    auto &button = page.lobby.startFight;
    button.click();
    game.sent.Take<StartCombatMessage>();
    EXPECT_FALSE(button.IsInteractable());
    // The button stays disabled for about two seconds after a click: still off after 1.9, on again
    // after 1.9 + 0.2 = 2.1. If the response is lost, the player can thus try again.
    Clock::Step(1.9);
    EXPECT_FALSE(button.IsInteractable());
    Clock::Step(0.2);
    EXPECT_TRUE(button.IsInteractable());
    EXPECT_TRUE(page.lobby.IsActive());

    // Creating a group disables the same button for the same time, although the button itself was
    // not clicked.
    page.lobby.group.createGroup.click();
    game.sent.Take<CreateCombatTeamMessage>();
    EXPECT_FALSE(button.IsInteractable()) << "an accidental click would end the group";
    Clock::Step(2.1);
    EXPECT_TRUE(button.IsInteractable());
}

TEST_F(CombatScreensTest, KeepsTheTimersOfAClanBossFight)
{
    // The timers refer to this object by address, as the last check shows, so it has to be a named
    // local and not a temporary.
    const auto boss = ClanBossDatabase::ClanBossInfos.At(ClanEventBossType::MalignantSpider)
                          ->CombatStatsToJobTask(GameMode::Default);
    auto &timers = game.fight.Timers;
    timers.StartTimers(boss);
    // Opens the lobby of another monster while the timers of the clan boss are running. The lobby
    // must neither show their progress as the turkey's nor stop them when it is left.
    Tile(Turkey).button.click();
    Clock::Step(1);
    EXPECT_EQ(page.lobby.enemy.attackBar.Value(), 0) << "no fight against the turkey is running";
    page.lobby.leaveLobby.click();
    EXPECT_EQ(timers.ActiveTask(), &boss);
}

TEST_F(CombatScreensTest, OpensAMonsterUnlessThePlayerIsFighting)
{
    // The result is the index of the tab that lists the monster. An unknown name falls back to the
    // first tab, 0.
    EXPECT_EQ(page.GetTabIndexOfMonster("griffin"), 1);
    EXPECT_EQ(page.GetTabIndexOfMonster("nobody"), 0);
    page.GoToMonster("turkey");
    page.GoToMonster("griffin"); // a boss that requires a key
    EXPECT_TRUE(Confirmation().IsOpen());
    EXPECT_EQ(State(), CombatState::NotInCombat) << "the lobby of the turkey is closed";
    // This monster needs no key, so its lobby opens directly, even though the question about the
    // Griffin was not answered.
    page.GoToMonster("thorn_boar");
    EXPECT_EQ(game.fight.Task()->Name, "thorn_boar");

    game.fight.OnPageVisibilityChanged(false);
    game.fight.ImmediatelyBeginCombat(*game.fight.Task());
    // During a fight the call must leave the task untouched and explain why with a message.
    page.GoToMonster("turkey");
    EXPECT_EQ(game.Message(), GetLocalizedValue("already_in_combat"));
    EXPECT_EQ(game.fight.Task()->Name, "thorn_boar");
    game.popups.CloseAllActivePopups();

    game.fight.EndCombat(true);
    // Being told about the existing members puts the player into Bo's group lobby. From there the
    // call is refused too, but with a different message than during a fight, since leaving is up
    // to the player.
    game.Receive(InformNewMemberOfExistinGroupMembersMessage{.ExistingMembers = {{.Username = "Bo"}},
                                                             .TaskId = Griffin});
    page.GoToMonster("turkey");
    EXPECT_EQ(game.Message(), GetLocalizedValue("leave_monster_first"));
    EXPECT_EQ(State(), CombatState::InLobbyGroup) << "the player stays in the group";
}

TEST_F(CombatScreensTest, IgnoresAFightThatTheServerWillEnd)
{
    const GameBackgroundManager background(nullptr);
    const ParticleEffectManager particles(nullptr);
    const auto &wisp = TaskDatabase::GetTask(TaskType::Combat, BogWisp);
    // The first start is accepted, which shows that the refusal below comes from the fight having
    // ended and not from the monster.
    PlayerExterminating::OnStartCombat(wisp);
    EXPECT_TRUE(game.fight.IsRunning());
    game.fight.EndCombat(true);
    PlayerExterminating::OnStartCombat(wisp); // sent before the server has processed that the fight has ended
    EXPECT_FALSE(game.fight.IsRunning());
    // The client has sent a sync request at the end of the fight. The server responds to it with the
    // information about pets.
    game.Receive(ReceivePetsInfoMessage());
    NetworkClient::SendData(GetExterminatingAssignmentMessage());
    // StartCombat makes the client begin the fight together with the new assignment, without a
    // click by the player.
    game.Receive(ReceiveExterminatingAssignmentMessage{
        .Assignment = ActiveExterminatingAssignment{.MonsterName = wisp.Name}, .StartCombat = true});
    EXPECT_TRUE(game.fight.IsRunning());
}

TEST_F(CombatScreensTest, DoesNotEndABossRunThatIsAlreadyOver)
{
    GameBackgroundManager background(nullptr);
    const ParticleEffectManager particles(nullptr);
    Unlock(UpgradeType::upgrade_boss_slayer);
    game.fight.ImmediatelyBeginCombat(TaskDatabase::GetTask(TaskType::Combat, Griffin));
    page.fight.endBossRun.click();
    EXPECT_TRUE(Confirmation().IsOpen());
    // The fight ends while the question about ending the boss run is still open.
    game.Receive(PlayerHitsEnemyMessage{.Damage = 3, .EndCombat = true});
    EXPECT_FALSE(game.fight.IsRunning());
    // Drops what the end of the fight itself has sent, so that the last check sees just the effect
    // of accepting.
    game.sent.Clear();
    EXPECT_TRUE(Confirmation().IsOpen());
    // The question stays open after the fight, so accepting it has to check again whether there is
    // still a run to end.
    Confirmation().accept.click();
    EXPECT_TRUE(game.sent.IsEmpty());
}

TEST_F(CombatScreensTest, LetsANewGroupLeaderEndTheBossRun)
{
    const GameBackgroundManager background(nullptr);
    const ParticleEffectManager particles(nullptr);
    // Bo and Cid were in the group before the player. Leadership passes on in that order: Bo
    // leaves and Cid leads, then Cid leaves and the player leads. The button to end the run must
    // appear only at that last step.
    game.Receive(InformNewMemberOfExistinGroupMembersMessage{
        .ExistingMembers = {{.Username = "Bo"}, {.Username = "Cid"}}, .TaskId = Griffin});
    game.Receive(StartCombatMessage{.TaskId = Griffin,
                                    .TeamMemberStats = {{{.Username = "Bo"}, {.Username = "Cid"}}}});
    Clock::Step(0);
    ASSERT_TRUE(page.groupFight.IsActive());
    EXPECT_FALSE(page.groupFight.endBossRun.IsVisible());
    game.Receive(PlayerLeftGroupCombatMessage{.Username = "Bo"});
    Clock::Step(0);
    EXPECT_FALSE(page.groupFight.endBossRun.IsVisible()) << "Cid is the leader now";
    game.Receive(PlayerLeftGroupCombatMessage{.Username = "Cid"});
    Clock::Step(0);
    EXPECT_TRUE(page.groupFight.endBossRun.IsVisible());
}

TEST_F(CombatScreensTest, ResetsAnimationsWhenThePageIsHidden)
{
    const GameBackgroundManager background(nullptr);
    const ParticleEffectManager particles(nullptr);
    auto &fight = page.fight;
    // Hides and shows the whole navigation, not just the fight. The fight has to be active again
    // afterwards, or the checks that follow would look at a hidden view.
    const auto hideAndShowThePage = [&] {
        navigation.SetActive(false);
        navigation.SetActive(true);
        EXPECT_TRUE(fight.IsActive());
    };
    Tile(BogWisp).button.click();
    page.lobby.startFight.click();
    game.Receive(StartCombatMessage{.TaskId = BogWisp});
    // The start has moved the body away from its resting place. No clock step happens in this
    // test, so a return to zero can only come from hiding and showing the page.
    EXPECT_NE(fight.player.body.Offset(), QPointF());
    hideAndShowThePage();
    EXPECT_EQ(fight.player.body.Offset(), QPointF());

    game.Receive(EnemyHitsPlayerMessage{.DamageInflicted = 1, .PlayerCurrentHealth = 9});
    // Loot is a flat list of item id and amount, here one Ore. Together with the hit before, it
    // makes both the damage text and the loot icon fully opaque.
    game.Receive(
        PlayerHitsEnemyMessage{.Damage = 3, .Loot = std::vector<int>{Ore, 1}, .EnemyRespawnTimeMS = 5000});
    EXPECT_EQ(fight.skillsAndProtections.damageMitigated.Alpha(), 1);
    EXPECT_EQ(fight.loot.newLootIcon.Alpha(), 1);
    hideAndShowThePage();
    EXPECT_EQ(fight.skillsAndProtections.damageMitigated.Alpha(), 0);
    EXPECT_EQ(fight.loot.newLootIcon.Alpha(), 0);
}

TEST_F(CombatScreensTest, ListsFoundItemsWithTheirExactAmounts)
{
    const GameBackgroundManager background(nullptr);
    const ParticleEffectManager particles(nullptr);
    // The popup is opened by its type below, so it has to be registered first.
    RegisterCombatPopups(game.popups);
    game.fight.ImmediatelyBeginCombat(Tile(Turkey).Task);
    game.Receive(PlayerHitsEnemyMessage{.Damage = 3, .Loot = std::vector<int>{Ore, 1234}});
    auto &popup = Popups::Open<CombatLootPopup>();
    // The amount must appear in full and not be shortened to something like 1.2K.
    EXPECT_EQ(popup.totalLoot[0].amountText.Text(), "1234");
}

TEST_F(CombatScreensTest, StoresACombatStylePerWeaponType)
{
    Tile(Turkey).button.click();
    auto &styles = page.lobby.styles.styles;
    // Collects the visible entries with the skills they train. The page reuses its entries for
    // different weapons and hides those it does not need, so inactive ones are skipped.
    const auto offered = [&] {
        std::vector<std::pair<CombatStyle, std::vector<Skill>>> offered;
        for (const auto &entry : styles)
            if (entry.IsActive())
                offered.emplace_back(entry.Style, entry.GetSkillsUsedForCombatStyle());
        return offered;
    };
    EXPECT_EQ(offered().size(), 4u);
    // Without a weapon, index 2 is the Aggressive style, as the check of the combat style below
    // confirms.
    styles[2].button.click();
    EXPECT_EQ(game.sent.Take<UpdateCombatStyleMessage>().CombatStyle, 2);
    // The style is already chosen, so a second click must not send it again.
    styles[2].button.click();
    EXPECT_TRUE(game.sent.IsEmpty());

    NetworkClient::SendData(EquipItemMessage{.ItemId = Bow, .Amount = 1});
    game.sent.Clear();
    // Clicks on a combat style are ignored until the server has confirmed the bow. Otherwise the client would
    // apply the style to the old weapon, and the server to the bow.
    styles[1].button.click();
    EXPECT_TRUE(game.sent.IsEmpty());
    EXPECT_EQ(game.player.GetCombatStyle(), CombatStyle::Aggressive);
    // Stands in for the server's confirmation: with no request pending, clicks on a style count
    // again.
    Requests::Clear();
    Equip(Bow);
    // The bow offers two styles in place of four, and the same entries now stand for other styles:
    // index 0 is Mixed and index 1 Accurate.
    EXPECT_EQ(offered(), (decltype(offered()){{CombatStyle::Mixed, {Skill::Archery, Skill::Defence}},
                                              {CombatStyle::Accurate, {Skill::Archery}}}));
    // Mixed is marked as chosen although the player picked Aggressive before, because archery has
    // a style of its own.
    EXPECT_EQ(styles[0].button.Value(), 1);
    styles[1].button.click();
    // The click changes the archery style alone. Aggressive is kept for when the bow is put away.
    EXPECT_EQ(game.player.ActiveArcheryCombatStyle, CombatStyle::Accurate);
    EXPECT_EQ(game.player.ActiveCombatStyle, CombatStyle::Aggressive);
}

TEST_F(CombatScreensTest, AutoEatAndPickyEaterExcludeEachOther)
{
    Give(CookedFish, 2);
    Tile(Turkey).button.click();
    auto &food = page.lobby.food;
    food.foods[0].slot.click();
    EXPECT_TRUE(game.sent.IsEmpty()); // no fight has begun

    // The upgrade is not unlocked yet, so the toggle springs back and a message appears.
    food.pickyEater.toggle();
    EXPECT_FALSE(food.pickyEater.IsOn());
    EXPECT_NE(game.Message(), "");
    game.popups.CloseAllActivePopups();

    Unlock(UpgradeType::upgrade_picky_eater);
    Unlock(UpgradeType::upgrade_automatic_eating); // also turns on auto-eat
    Clock::Step(0);
    EXPECT_TRUE(food.autoEat.IsOn());
    // Turning one on turns the other off, both in the view and in the stored settings.
    food.pickyEater.toggle();
    EXPECT_FALSE(food.autoEat.IsOn());
    const auto &settings = game.player.ToggleableSettings;
    EXPECT_TRUE(settings.GetSettingValue(PickyEater));
    EXPECT_FALSE(settings.GetSettingValue(AutoEat));

    // In a clan boss fight the threshold is locked, while the toggles still work.
    game.Receive(StartClanBossFightMessage{.BossType = ClanEventBossType::MalignantSpider});
    Clock::Step(0);
    EXPECT_FALSE(food.eatThreshold.IsInteractable());
    game.sent.Clear();
    // Switches auto-eat on and thereby picky eater off, so two settings are sent. The loop takes
    // one message for each.
    food.autoEat.toggle();
    for (int way = 0; way < 2; ++way)
        game.sent.Take<SetPlayerSettingMessage>();
    // The server also has to learn the food settings for this fight, here with a threshold of 50
    // percent.
    EXPECT_EQ(game.sent.Take<SetFoodSettingsGroupCombatMessage>().EatPercentage, 50);
}

TEST_F(CombatScreensTest, DisablesFoodThatThePlayerCannotEatManually)
{
    const GameBackgroundManager background(nullptr);
    const ParticleEffectManager particles(nullptr);
    Give(CookedFish, 2);
    Tile(Turkey).button.click();
    EXPECT_FALSE(page.lobby.food.foods[0].slot.IsInteractable()) << "no fight has begun";
    game.Receive(StartCombatMessage{.TaskId = Turkey});
    // The fight has a food panel separate from the one in the lobby, so the reference is taken
    // anew.
    auto &food = page.fight.food;
    EXPECT_TRUE(food.foods[0].slot.IsInteractable());
    Unlock(UpgradeType::upgrade_automatic_eating); // also turns on auto-eat
    Clock::Step(0);
    // While auto-eat is on, the player cannot eat by hand; switching it off enables the slot again
    // at once.
    EXPECT_FALSE(food.foods[0].slot.IsInteractable());
    food.autoEat.toggle();
    EXPECT_TRUE(food.foods[0].slot.IsInteractable());
}

TEST_F(CombatScreensTest, DisablesFoodOfADeadGroupMember)
{
    const GameBackgroundManager background(nullptr);
    const ParticleEffectManager particles(nullptr);
    Give(CookedFish, 2);
    game.Receive(InformNewMemberOfExistinGroupMembersMessage{.ExistingMembers = {{.Username = "Bo"}},
                                                             .TaskId = Griffin});
    // The order of the stats gives each member an index: Bo is 0 and Ann is 1. The hit below uses
    // it as PlayerId.
    game.Receive(StartCombatMessage{.TaskId = Griffin,
                                    .TeamMemberStats = {{{.Username = "Bo", .CurrentHealth = 9},
                                                         {.Username = "Ann", .CurrentHealth = 9}}}});
    // Waits a moment before reading the slot, so that the food panel has caught up with the last
    // message.
    const auto canEat = [&] {
        Clock::Step(0.3);
        return page.groupFight.food.foods[0].slot.IsInteractable();
    };
    EXPECT_TRUE(canEat());
    // 50 damage against 9 health kills Ann, and a dead member cannot eat.
    game.Receive(EnemyHitsPlayerMessage{.DamageInflicted = 50, .PlayerId = 1});
    EXPECT_FALSE(canEat());
    game.Receive(PlayerHitsEnemyMessage{.Damage = 3});
    EXPECT_TRUE(canEat()) << "the kill has revived the player";
}

TEST_F(CombatScreensTest, WidensATileThatIsAloneInItsRow)
{
    // The arguments are the tile's index, the page width, the number of columns and the tile
    // height. Two columns of 200 with gaps of 10 fill 2 * 200 + 3 * 10 = 430. Index 2 starts the
    // second row, 10 + 100 + 10 = 120 below the top, and keeps its width of 200.
    auto &fen = page.taskPanels[2]; // has three monsters
    EXPECT_EQ(fen.tileArea(2, 430, 2, 100), QRectF(10, -120, 200, 100))
        << "only alone in its row on a narrow page";
    // Repeats the first monster until there are five tiles, so that four columns leave one tile
    // over.
    while (fen.tiles.Size() < 5)
        fen.Add<UITaskCombat>(TaskType::Combat, fen.tiles[0].Task);
    // Index 4 is alone in the second row of four columns and spans the page without its margins:
    // 850 - 2 * 10 = 830.
    EXPECT_EQ(fen.tileArea(4, 850, 4, 100), QRectF(10, -120, 830, 100));
    // With three columns, tiles 3 and 4 share the second row, so neither is widened.
    EXPECT_EQ(fen.tileArea(4, 640, 3, 100).width(), 200);
}

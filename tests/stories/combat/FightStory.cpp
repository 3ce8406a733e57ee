#include "tests/stories/combat/FightStory.h"

#include <QQuickItem>

#include "server/combat/Fights.h"

#include "data/skilling/SkillManager.h"
#include "screens/combat/CombatLootPopup.h"
#include "screens/inventory/InventoryPage.h"
#include "screens/inventory/LootInfoPopup.h"

using namespace SampleItems;

namespace
{
const SyncCheck fight("fight", [](const Player &serverPlayer, PracticeServer &) {
    const auto &fight = FightManager::Instance();
    ASSERT_EQ(fight.IsRunning(), serverPlayer.Fight.has_value());
    if (serverPlayer.Fight) {
        EXPECT_EQ(fight.Task()->TaskId, serverPlayer.Fight->TaskId);
        EXPECT_EQ(fight.Loot.LootedItems(), serverPlayer.Loot);
    }
    EXPECT_EQ(PlayerData::Instance().ToggleableSettings.AutoEatPercentage,
              Snapshot(serverPlayer).AutoEatPercentage);
    for (const auto weapon : {AttackStyle::None, AttackStyle::Archery, AttackStyle::Magic})
        EXPECT_EQ(PlayerData::Instance().GetCombatStyleFor(weapon), serverPlayer.GetCombatStyleFor(weapon));
});
} // namespace

TEST_F(FightStory, LeavingAFightCollectsItsLoot)
{
    ChangeMonster(Turkey, [](auto &turkey) { turkey["Loot"] = Loot({Ore, Tin, Coal}); });
    Ann().Equipment = {{Bow, Arrow}, 60};
    Play(Ann());
    Click(TabOf(Content::Combat));
    Click(dynamic_cast<UITaskCombat &>(*Page().FindTile(Turkey)).loot);
    EXPECT_TRUE(Popup<LootInfoPopup>().IsOpen());
    Input().Type(Qt::Key_Escape);

    EnterLobby(Turkey);
    EXPECT_EQ(State(), CombatState::InLobbySolo);
    Click(Page().lobby.styles.styles[1].button); // `Accurate`
    Begin();
    EXPECT_EQ(State(), CombatState::InSoloCombat);
    ASSERT_TRUE(FightsUntil([] { return Fight().Loot.LootedItems().Stacks().size() == 2; }));
    EXPECT_GT(Fight().RespawnTimer(), 4);
    EXPECT_LT(Client().Equipment.GetAmmunitionAmount(), 60);

    Click(Page().fight.loot.open);
    const auto first = Fight().Loot.LootedItems().Stacks().front();
    Click(Popup<CombatLootPopup>().lootedItems[0].square);
    EXPECT_EQ(Held(first.ItemId), first.Amount);
    ExpectSynchronized();
    Input().Type(Qt::Key_Escape);

    Click(Page().fight.quickExit);
    EXPECT_EQ(State(), CombatState::NotInCombat);
    EXPECT_EQ(NavigationManager::Instance().ActiveContent(), Content::HomePage);
    EXPECT_EQ(Client().Skills.GetExperience(Skill::Defence), SkillManager::GetExperienceForLevel(60));
    ExpectSynchronized();
}

TEST_F(FightStory, LootCanBeCollectedOnAPhoneBesideToasts)
{
    ChangeMonster(Turkey, [](auto &turkey) { turkey["Loot"] = Loot({Ore, Tin, Coal}); });
    Play(Ann());
    UsePhone();
    EnterLobby(Turkey);
    Begin();
    ASSERT_TRUE(FightsUntil([] { return Fight().Loot.LootedItems().Stacks().size() == 2; }));
    for (int toast = 0; toast < 3; ++toast)
        Popups::ShowToast("Clan", "Sunniva asks for more coal.", {.customAnimationTime = 60});
    Tap(Page().fight.loot.open);
    TakeScreenshot("loot-phone-toasts");
    const auto first = Fight().Loot.LootedItems().Stacks().front();
    // Taps the left end of the button, which toasts must not cover.
    Input().Touch(Input().At(Popup<CombatLootPopup>().collectAll) - QPoint(300, 0));
    Input().Lift();
    EXPECT_GE(Held(first.ItemId), first.Amount);
    ExpectSynchronized();
}

TEST_F(FightStory, ShowsAllCombatSkillsOnAShortPhone)
{
    Play(Ann());
    UsePhone();
    Window().resize(1600, 900);
    EnterLobby(Turkey);
    Begin();
    AdvanceTime(1);
    TakeScreenshot("fight-short-phone");
    for (const auto &skill : Page().fight.skillsAndProtections.skills)
        for (const auto *part : skill.tile.View()->childItems())
            EXPECT_FALSE(part->property("truncated").toBool())
                << skill.tile.Text() << ' ' << skill.level.Text();
}

TEST_F(FightStory, AFightCanBeStartedByKeyboard)
{
    Play(Ann());
    Open(Content::Combat);
    const auto isOn = [this](const Widget &widget) {
        return Window().activeFocusItem()->property("widget").value<Widget *>() == &widget;
    };
    for (int visit = 0; visit < 2; ++visit) {
        Input().Type(Qt::Key_Tab);
        ASSERT_TRUE(isOn(Page().FindTile(Turkey)->button));
        Type("\n");
        ASSERT_TRUE(isOn(Page().lobby.startFight));
        if (visit > 0)
            break;
        Input().Type(Qt::Key_Backtab);
        ASSERT_TRUE(isOn(Page().lobby.leaveLobby));
        Type("\n");
        Input().Type(Qt::Key_Backtab); // moves the focus back, because it is on the first monster again
    }
    Type("\n");
    EXPECT_TRUE(WaitUntil([] { return Fight().IsRunning(); }));
}

TEST_F(FightStory, AsksBeforeLootIsLost)
{
    ChangeMonster(Turkey, [](auto &turkey) { turkey["Loot"] = Loot({Ore, Tin, Coal}); });
    for (const auto &[itemId, item] : ItemDatabase::ItemList)
        if (itemId != Ore && itemId != Tin && itemId != Coal && itemId != Gold)
            Ann().AddItem(itemId, 1); // until the inventory is full
    Ann().RemoveItem(Ann().Inventory.Items().front()->ItemId, 1);
    Play(Ann());
    EnterLobby(Turkey);
    Begin();
    ASSERT_TRUE(FightsUntil([] { return Fight().Loot.LootedItems().Stacks().size() == 2; }));
    const auto stacks = Fight().Loot.LootedItems().Stacks();
    Click(Page().fight.quickExit);
    EXPECT_EQ(Popup<ConfirmationPopup>().question.Text(), Text("leave_combat_item_warning"));
    EXPECT_TRUE(Fight().IsRunning());
    Click(Popup<ConfirmationPopup>().accept);
    EXPECT_FALSE(Fight().IsRunning());
    EXPECT_EQ(Held(stacks[0].ItemId), stacks[0].Amount);
    EXPECT_EQ(Held(stacks[1].ItemId), 0);
}

TEST_F(FightStory, ProtectionFoodAndDeathMatchTheServer)
{
    enum { Marshcress = 8 };
    ChangeMonster(MarbleGiant, [](auto &giant) { giant["EnemyStrengthLevel"] = 1000; });
    MakeAmuletHeal();
    auto &ann = Ann();
    ann.SetLevel(Skill::Defence, 1);
    ann.SetLevel(Skill::Health, 40);
    ann.Equipment.ItemIds = {Spear, Amulet};
    // With this combat style, no skill reaches a new level in this test. The level-up popup would cover the
    // buttons.
    ann.SetCombatStyle(CombatStyle::Accurate);
    ann.AddItem(Haunch, 20);
    ann.Health = 20;
    ann.Upgrades = {{UpgradeType::upgrade_automatic_eating, 0}, {UpgradeType::upgrade_automatic_looting, 0}};
    ann.Settings.Set(PlayerToggleableSetting::AutoLoot, true);
    Play(ann);
    EnterLobby(BogWisp);
    Begin();

    // Selects the protection against the next attack's type, then a protection against another type.
    std::optional<bool> isReduced;
    const auto hitSubscription =
        CombatProtectionLogic::OnProtectionChecked.Subscribe([&](bool isCorrect) { isReduced = isCorrect; });
    for (const bool correctly : {true, false}) {
        const auto next = Fight().Protection.CurrentEnemyAttackType();
        for (auto &protection : Page().fight.skillsAndProtections.protections)
            if ((protection.AttackType == next) == correctly) {
                Click(protection.button);
                break;
            }
        isReduced.reset();
        ASSERT_TRUE(FightsUntil([&] { return isReduced.has_value(); }));
        EXPECT_EQ(isReduced, correctly);
        EXPECT_TRUE(Sees(QString::fromStdString(
            Text(correctly ? "damage_mitigated" : "full_damage_taken_protect_yourself"))));
        TakeScreenshot(correctly ? "fight-hit-softened" : "fight-full-damage");
    }

    int stolen = 0;
    const auto theftSubscription =
        NetworkEvents::OnItemSpecialEffectsActivated.Subscribe([&](auto &) { ++stolen; });
    Click(Page().fight.food.foods[0].slot);
    ASSERT_TRUE(FightsUntil([&] { return Held(Haunch) == 19 && stolen > 0; }));
    Click(Page().fight.quickExit);

    EnterLobby(BogWisp);
    Page().lobby.food.autoEat.toggle();
    Page().lobby.food.eatThreshold.SetValueAndNotify(100);
    Begin();
    ASSERT_TRUE(FightsUntil([] { return Held(Haunch) < 19 && Held(Marshcress) > 0; }));
    AdvanceTime(0.3); // until the last food is eaten
    ExpectSynchronized();
    Click(Page().fight.quickExit);

    EnterLobby(MarbleGiant);
    Page().lobby.food.autoEat.toggle();
    Begin();
    ASSERT_TRUE(FightsUntil([] { return !Fight().IsRunning(); }));
    EXPECT_EQ(Message(), Text("you_died"));
    EXPECT_EQ(Client().CurrentHealth(), Client().MaxHealth());
}

TEST_F(FightStory, RequestedFoodPreventsADeath)
{
    enum { Pizza = 51 };
    ChangeMonster(BogWisp, [](auto &wisp) {
        wisp["EnemyMagicLevel"] = 97; // hits up to 11
        wisp["EnemyMagicAccuracyBonus"] = 1000;
        wisp["EnableProtections"] = false;
    });
    Ann().AddItem(Pizza, 1); // heals 20
    Ann().Health = 1;
    Play(Ann());
    EnterLobby(BogWisp);
    Begin();
    Click(Page().fight.food.foods[0].slot);
    ASSERT_TRUE(FightsUntil([] { return Held(Pizza) == 0; }));
    AdvanceTime(0.3); // until the food has healed
    EXPECT_TRUE(Fight().IsRunning());
    EXPECT_GT(Client().CurrentHealth(), 1);
    ExpectSynchronized();
}

TEST_F(FightStory, ShowsTheServersAutoEatThreshold)
{
    Ann().Upgrades = {{UpgradeType::upgrade_automatic_eating, 0}};
    Play(Ann());
    EnterLobby(Turkey);
    Page().lobby.food.eatThreshold.SetValueAndNotify(98);
    StayOffline("Ann", std::chrono::minutes(1));
    game->popups.CloseAllActivePopups();
    EnterLobby(Turkey);
    EXPECT_EQ(Page().lobby.food.eatThreshold.Value(), 98);
    Begin(); // does not send the threshold, since auto-eat is off
    auto &food = Page().fight.food;
    food.autoEat.toggle();
    EXPECT_EQ(food.eatThreshold.Value(), 50);
    Click(Page().fight.quickExit);

    EnterLobby(Turkey);
    EXPECT_EQ(Page().lobby.food.eatThreshold.Value(), 98);
    Begin();
    EXPECT_EQ(food.eatThreshold.Value(), 98);
    ExpectSynchronized();
}

TEST_F(FightStory, ContinuesOnOtherPages)
{
    ChangeMonster(Turkey, [](auto &turkey) { turkey["Loot"] = Loot({Ore}); });
    Ann().Equipment.ItemIds = {Spear};
    Ann().Inventory = {};
    Ann().AddItem(Greatsword, 1);
    Play(Ann());
    Open(Content::Mining);
    EnterLobby(Turkey);
    Begin();
    Click(Page().fight.leaveView);
    EXPECT_EQ(State(), CombatState::OutOfCombatViewSolo);
    EXPECT_EQ(NavigationManager::Instance().ActiveContent(), Content::HomePage);
    EXPECT_TRUE(Banner().IsActive());

    Open(Content::Inventory);
    Click(ActivePage<InventoryPage>().grid.tiles[0].square, Qt::RightButton);
    ASSERT_TRUE(WaitUntil([] { return Client().Equipment.GetAttackStyle() == AttackStyle::Slash; }));
    ASSERT_TRUE(FightsUntil([] { return !Fight().Loot.LootedItems().IsEmpty(); }));
    Click(Banner().returnToCombat);
    EXPECT_EQ(State(), CombatState::InSoloCombat);
    EXPECT_FALSE(Banner().IsActive());
    ExpectSynchronized();

    Click(Page().fight.leaveView);
    Open(Content::Mining);
    Click(ActivePage<ContentPageTasks>().FindTile(0)->button);
    EXPECT_EQ(Popup<ConfirmationPopup>().question.Text(), Text("looted_items_would_be_lost"));
    Click(Popup<ConfirmationPopup>().accept);
    ASSERT_TRUE(WaitUntil([] { return !Fight().IsRunning(); }));
    EXPECT_FALSE(Banner().IsActive());
    ExpectSynchronized();

    EnterLobby(Turkey);
    Begin(); // starting a fight ends the task
    ASSERT_TRUE(FightsUntil([] { return !Fight().Loot.LootedItems().IsEmpty(); }));
    Click(Page().fight.leaveView);
    Click(Banner().exitCombat);
    EXPECT_EQ(State(), CombatState::NotInCombat);
    EXPECT_GT(Held(Ore), 0);
}

TEST_F(FightStory, AHeldKeyDoesNotStartTheFight)
{
    Play(Ann());
    Open(Content::Combat);
    Input().Type(Qt::Key_Tab);
    const auto send = [this](QEvent::Type type, int time) {
        QKeyEvent event(type, Qt::Key_Return, {}, "\r");
        event.setTimestamp(quint64(time));
        QCoreApplication::sendEvent(&Window(), &event);
    };
    // Repeats the key as X11 does while it is held: each repetition sends a press and a release.
    for (int time = 1000; time < 2000; time += 40) {
        send(QEvent::KeyPress, time);
        AdvanceTime(0.04);
        send(QEvent::KeyRelease, time + 40);
    }
    EXPECT_EQ(State(), CombatState::InLobbySolo);
    EXPECT_TRUE(Page().lobby.startFight.IsInteractable()) << "the fight has not started";
}

TEST_F(FightStory, ADoubleTapOnTheBannerDoesNotEndTheFight)
{
    Play(Ann());
    EnterLobby(Turkey);
    Begin();
    Click(Page().fight.leaveView);
    // The first tap opens the fight view. The second tap must not click the button that then is under the
    // finger: it collects the loot and ends the fight.
    const auto bannerButton = Input().At(Banner().returnToCombat);
    for (int tap = 0; tap < 2; ++tap) {
        AdvanceTime(0.3);
        Input().Touch(bannerButton);
        Input().Lift();
    }
    EXPECT_EQ(State(), CombatState::InSoloCombat);
}

/// Covers all events of a fight, at 50 times the speed and with the fight's page hidden. The player's skills
/// start at low levels.
TEST_F(FightStory, ClientAndServerAgreeAfterHundredsOfHits)
{
    auto &ann = AddPlayer("Ysolde");
    ann.Upgrades = {{UpgradeType::upgrade_automatic_eating, 0},
                    {UpgradeType::upgrade_automatic_looting, 0},
                    {UpgradeType::upgrade_auto_cook_meat_combat, 0},
                    {UpgradeType::upgrade_combat_dodge, 2}};
    ann.Settings.Set(PlayerToggleableSetting::AutoEat, true);
    ann.Settings.Set(PlayerToggleableSetting::AutoLoot, true);
    ann.Equipment = {{Bow, Arrow}, 60};
    ann.SetLevel(Skill::Cooking, 20);
    for (const auto &[itemId, item] : ItemDatabase::ItemList)
        if (itemId != Gold)
            ann.AddItem(itemId, 30); // until the inventory is full
    Play(ann);
    server->Fights.Speed = 50;
    for (const int monster : {Turkey, ThornBoar, BogWisp}) {
        Fight().Setup(TaskDatabase::GetTask(TaskType::Combat, monster));
        ASSERT_TRUE(Fight().SendCombatRequestToServer());
        int blows = 0;
        const auto hits = FightManager::OnPlayerAttack.Subscribe([&](auto &) { ++blows; });
        ASSERT_TRUE(FightsUntil([&] { return blows >= 150 || (blows > 0 && !Fight().IsRunning()); }));
        ExpectSynchronized();
        Fight().Loot.LootAllItems();
        Fight().EndCombat(true);
        ExpectSynchronized();
    }
    EXPECT_GT(Client().GetLevel(Skill::Health), 10);
    EXPECT_EQ(Client().Equipment.GetAmmunitionAmount(), 0);
}

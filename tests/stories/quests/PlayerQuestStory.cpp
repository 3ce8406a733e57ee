#include "tests/stories/quests/PlayerQuestStory.h"
#include "server/combat/Fights.h"
#include "server/quests/Quests.h"
#include "server/skilling/Tasks.h"

#include "data/items/Enchanting.h"
#include "data/quests/QuestRules.h"
#include "engine/LocalizationManager.h"
#include "messages/CombatMessages.h"
#include "screens/combat/CombatContentPage.h"
#include "screens/combat/CombatTaskStatsPopup.h"
#include "screens/inventory/InventoryPage.h"
#include "screens/inventory/InventoryRequests.h"
#include "screens/skilling/LoginPopup.h"
#include "screens/skilling/MissingIngredientsPopup.h"
#include "screens/skilling/SkillingContentPage.h"
#include "server/NetworkSimulation.h"
#include "state/combat/FightManager.h"

using namespace SampleItems;
using enum QuestType;

namespace
{
/// Returns whether the client counts the quest's progress, or only the server. The client counts completed
/// tasks, and kills of one particular monster.
bool IsCountedByClient(const NetworkQuestEntry &quest)
{
    const auto &info = *QuestDatabase::TryLoadQuestByType(quest.QuestType);
    return QuestRules::FindTargetTask(info) || info.IncrementCompletionsOnEnemyKilledId >= 0;
}

const SyncCheck quests("quests", [](const Player &serverPlayer, PracticeServer &) {
    for (const auto period : {QuestPeriodType::Daily, QuestPeriodType::Weekly}) {
        const auto *clientList = PlayerData::Instance().Quests.Find(period);
        const auto *serverList = serverPlayer.Quests.Lists.Find(period);
        if (!clientList)
            continue; // not requested yet
        ASSERT_TRUE(serverList);
        ASSERT_EQ(clientList->Quests.size(),
                  std::min(serverList->Quests.size(), QuestRules::GetMaxQuestsShown(period)));
        EXPECT_EQ(clientList->AvailableRerolls, serverList->AvailableRerolls);
        for (const auto &clientQuest : clientList->Quests) {
            ASSERT_TRUE(serverList->Find(clientQuest.QuestType)) << EnumName(clientQuest.QuestType);
            const auto &serverQuest = *serverList->Find(clientQuest.QuestType);
            EXPECT_EQ(clientQuest.QuestState, serverQuest.QuestState) << EnumName(clientQuest.QuestType);
            if (IsCountedByClient(clientQuest) || clientQuest.QuestState != QuestState::InProgress)
                EXPECT_EQ(clientQuest.Completions, serverQuest.Completions)
                    << EnumName(clientQuest.QuestType);
        }
    }
});
} // namespace

TEST_F(PlayerQuestStory, ThePreviousTaskResumesAfterAQuest)
{
    server->Quests.BringsPet = false;
    SetQuests(
        {{Daily, QuestEasyTinOre, 5}, {Daily, QuestEasyCopperOre, 10}, {Weekly, QuestCombatKillBear, 5}});
    Play(Ann());
    TakeScreenshot("quests-header");
    EXPECT_TRUE(Button().badge.IsVisible());
    Open(Content::Woodcutting);
    Click(ActivePage<SkillingContentPage>().FindTile(0)->button);
    Synchronize();
    OpenQuests();
    Click(Quests().tabs.tabs[1].button);
    EXPECT_EQ(Tab().quests.Size(), 1u);
    Click(Quests().tabs.tabs[0].button);
    EXPECT_EQ(Tab().quests.Size(), 2u);

    Click(Row(QuestEasyCopperOre).button);
    TakeScreenshot("quest-panel-skilling");
    Click(Tab().selectedQuest.begin);
    auto &start = Popup<QuestQuickStartPopup>();
    EXPECT_FALSE(start.confirm.IsInteractable()) << "no option is selected yet";
    Click(start.options[int(QuestPlayerAction::ReturnToTaskAfterCompletion)].button);
    start.confirm.click();
    start.confirm.click(); // a second click, which must not change the task to return to
    Synchronize();
    AdvanceTime(0.3);
    EXPECT_EQ(NavigationManager::Instance().ActiveContent(), Content::Mining);
    EXPECT_FALSE(Quests().IsOpen());
    EXPECT_EQ(Toasts(), std::vector{LocalizationManager::GetLocalizedValue("task_started", "Copper ore")});

    OpenQuests();
    EXPECT_TRUE(Row(QuestEasyCopperOre).taskRunning.IsVisible());
    EXPECT_TRUE(Tab().actionAfterQuest.IsVisible());
    EXPECT_NE(Tab().actionAfterQuest.Text().find("Spruce"), std::string::npos)
        << Tab().actionAfterQuest.Text();
    const auto before = Row(QuestEasyCopperOre).completions.Text();
    AdvanceTime(4);
    Synchronize();
    EXPECT_NE(Row(QuestEasyCopperOre).completions.Text(), before);
    EXPECT_EQ(&Tab().quests[0], &Row(QuestEasyCopperOre))
        << "the quest with the most progress is listed first";
    Quests().Close();

    ASSERT_TRUE(
        StepUntil([&] { return StateOf(Daily, QuestEasyCopperOre) != QuestState::InProgress; }, 0.05));
    Synchronize();
    EXPECT_TRUE(Tasks().IsActive(TaskType::Woodcutting, 0));
    EXPECT_TRUE(Button().badge.IsVisible());
    EXPECT_EQ(Button().badge.Text(), "") << "a dot, not the number of rewards";
    EXPECT_EQ(Client().GetItemAmount(Ore), 10);
    ExpectSynchronized();

    AdvanceTime(0.5);
    TapToast("Green in the cliffs");
    Synchronize();
    ASSERT_TRUE(Quests().IsOpen());
    AdvanceTime(0.3);
    EXPECT_EQ(&Tab().quests[0], &Row(QuestEasyCopperOre));
    const double learned = Client().Skills.GetExperience(Skill::Mining);
    Click(Tab().quests[0].claim);
    Synchronize();
    ASSERT_TRUE(Popup<QuestRewardClaimedPopup>().IsOpen());
    TakeScreenshot("quest-reward-without-pet");
    EXPECT_GE(Client().Skills.GetExperience(Skill::Mining), learned + 200);
    EXPECT_TRUE(Row(QuestEasyCopperOre).claimed.IsVisible());
    ExpectSynchronized();

    game->popups.CloseAllActivePopups();
    for (const auto type : {QuestEasyTinOre, QuestCombatKillBear})
        server->Quests.Complete(Ann(), type);
    Synchronize();
    AdvanceTime(0.6);
    TapToast("Trouble in the turnips");
    Synchronize();
    ASSERT_TRUE(Quests().IsOpen());
    EXPECT_TRUE(Quests().weekly.IsActive()) << "a daily reward is unclaimed, too";
    EXPECT_EQ(&Tab().quests[0], &Row(QuestCombatKillBear));

    game->popups.CloseAllActivePopups();
    std::string sent;
    const auto sending = NetworkClient::OnSending.Subscribe([&](std::string_view text) { sent += text; });
    Open(Content::Mining);
    Click(ActivePage<SkillingContentPage>().FindTile(0)->button);
    EXPECT_NE(sent.find(R"({"MsgType":3,"TaskType":3})"), std::string::npos)
        << "a normal request to start a task: " << sent;
    Synchronize();
}

TEST_F(PlayerQuestStory, TheTaskContinuesOrTheNextQuestStarts)
{
    server->Tasks.Speed = 20;
    Ann().AddItem(Stew, 300); // the miner can use it as a consumable
    SetQuests(
        {{Daily, QuestEasyCopperOre, 2}, {Daily, QuestEasyBronzeArrow, 1}, {Daily, QuestEasyTinOre, 2}});
    Play(Ann());
    OpenQuests();
    BeginTask(QuestEasyCopperOre, QuestPlayerAction::AutoComplete);
    Click(Popup<ConfirmationPopup>().accept); // confirms the use of the stew
    Synchronize();
    ASSERT_TRUE(StepUntil([&] { return StateOf(Daily, QuestEasyTinOre) != QuestState::InProgress; }, 0.005));
    Synchronize();
    EXPECT_TRUE(Tasks().IsActive(TaskType::Mining, 1)) << "no task was running before the quests";
    EXPECT_TRUE(Tasks().UseInventoryConsumables);
    ExpectSynchronized();

    SetQuests({{Daily, QuestEasyCopperOre, 1}});
    OpenQuests();
    BeginTask(QuestEasyCopperOre, QuestPlayerAction::None);
    if (Popup<ConfirmationPopup>().IsOpen())
        Click(Popup<ConfirmationPopup>().decline);
    Synchronize();
    ASSERT_TRUE(
        StepUntil([&] { return StateOf(Daily, QuestEasyCopperOre) != QuestState::InProgress; }, 0.005));
    AdvanceTime(0.5);
    Synchronize();
    EXPECT_TRUE(Tasks().IsActive(TaskType::Mining, 0));
}

TEST_F(PlayerQuestStory, AnIdlePlayerReturnsToTheQuestThatNeedsNoMaterials)
{
    Ann().AddItem(Stew, 100); // the miner can use it as a consumable
    Ann().AddItem(SpruceLog, 1);
    Ann().Gold = 1000;
    Play(Ann());
    const auto sawLastLog = [this] {
        ASSERT_TRUE(StepUntil([] { return Client().GetItemAmount(SpruceLog) == 0; }, 0.05));
        Synchronize();
    };
    Tasks().RequestTask(TaskType::Carpentry, 0, true);
    sawLastLog();
    EXPECT_FALSE(Tasks().ActiveTask);
    server->Console.Run("give Ann spruce_log");
    SetQuests({{Daily, QuestEasyCopperOre, 1}, {Daily, QuestEasySprucePlank, 1}});
    OpenQuests();
    BeginTask(QuestEasyCopperOre, QuestPlayerAction::AutoComplete);
    Click(Popup<ConfirmationPopup>().decline); // keeps the stew
    sawLastLog();
    EXPECT_TRUE(Tasks().IsActive(TaskType::Mining, 0));
    AdvanceTime(9);
    ExpectSynchronized();
    EXPECT_EQ(Client().GetItemAmount(Stew), 100);
}

TEST_F(PlayerQuestStory, ThePreviousTaskResumesWhenTheMaterialsRunOut)
{
    Ann().AddItem(BronzeBar, 1);
    Ann().AddItem(SpruceLog, 1);
    SetQuests({{Daily, QuestEasyBronzeArrow, 2}});
    Play(Ann());
    Tasks().RequestTask(TaskType::Mining, 0, false);
    Synchronize();
    OpenQuests();
    BeginTask(QuestEasyBronzeArrow, QuestPlayerAction::ReturnToTaskAfterCompletion);
    ASSERT_TRUE(StepUntil([] { return Client().GetItemAmount(Arrow) > 0; }, 0.05));
    Synchronize();
    EXPECT_TRUE(Tasks().IsActive(TaskType::Mining, 0));
    EXPECT_EQ(StateOf(Daily, QuestEasyBronzeArrow), QuestState::InProgress);
    ExpectSynchronized();
}

TEST_F(PlayerQuestStory, ResumesTheChosenActivityAfterAQuest)
{
    constexpr int turkey = 0;
    for (const auto skill : {Skill::Rigour, Skill::Strength, Skill::Defence, Skill::Health})
        Ann().SetLevel(skill, 60);
    for (const int food : {Stew, Loaf})
        Ann().AddItem(food, 100);
    for (const int gear : {Helm, Spear})
        Ann().AddItem(gear, 1);
    Ann().Loadouts[0] = {"Woodcutter", {Helm}};
    Ann().Loadouts[1] = {"Hunter", {Spear}};
    Ann().TaskLoadouts.Set(TaskType::Woodcutting, 0);
    Ann().TaskLoadouts.Set(TaskType::Exterminating, 1);
    Ann().Exterminating.Assignment = {.AssigningExpertId = 1, .MonsterName = "turkey", .KillsRequired = 99};
    SetQuests({{Daily, QuestEasyCopperOre, 50}, {Daily, QuestEasyTinOre, 3}});
    Play(Ann());
    Tasks().RequestTask(TaskType::Woodcutting, 0, false);
    Synchronize();
    InventoryRequests::Unequip(ItemDatabase::GetItem(Helm));
    Synchronize();
    const auto begin = [&](QuestType quest) {
        OpenQuests();
        BeginTask(quest, QuestPlayerAction::ReturnToTaskAfterCompletion);
        if (Popup<ConfirmationPopup>().IsOpen()) // asks whether to use the stew
            Click(Popup<ConfirmationPopup>().accept);
        Synchronize();
    };
    begin(QuestEasyCopperOre);
    begin(QuestEasyTinOre);
    EXPECT_TRUE(Tasks().UseInventoryConsumables);
    Open(Content::Mining);
    Click(ActivePage<SkillingContentPage>().FindTile(1)->button);
    Synchronize();
    OpenQuests();
    EXPECT_EQ(Tab().actionAfterQuest.Text(),
              LocalizationManager::GetLocalizedValue("quest_player_action_active_state",
                                                     Text("quest_player_action_localization_2"), "Spruce"));
    Quests().Close();
    const auto complete = [&](QuestType quest) {
        ASSERT_TRUE(StepUntil([&] { return StateOf(Daily, quest) != QuestState::InProgress; }, 0.05));
        Synchronize();
    };
    complete(QuestEasyTinOre);
    EXPECT_TRUE(Tasks().IsActive(TaskType::Woodcutting, 0));
    EXPECT_TRUE(Client().Equipment.ItemIsEquipped(Helm, false));
    AdvanceTime(9);
    Synchronize();
    EXPECT_EQ(Client().GetItemAmount(Loaf), 100) << "consumables were not selected";
    ExpectSynchronized();

    SetQuests({{Daily, QuestEasyCopperOre, 1}});
    Open(Content::Combat);
    Click(ActivePage<CombatContentPage>().FindTile(turkey)->button);
    Click(ActivePage<CombatContentPage>().lobby.startFight);
    Synchronize();
    EXPECT_TRUE(Client().Equipment.ItemIsEquipped(Spear, false));
    Open(Content::Mining);
    InventoryRequests::Unequip(ItemDatabase::GetItem(Spear));
    Synchronize();
    begin(QuestEasyCopperOre);
    EXPECT_FALSE(FightManager::Instance().IsRunning());
    complete(QuestEasyCopperOre);
    ASSERT_TRUE(FightManager::Instance().IsRunning());
    EXPECT_EQ(FightManager::Instance().Task()->TaskId, turkey);
    EXPECT_FALSE(Tasks().ActiveTask);
    EXPECT_TRUE(Client().Equipment.ItemIsEquipped(Spear, false));
    TakeScreenshot("quest-back-to-the-fight");
    ExpectSynchronized();
    FightManager::Instance().LeaveWithLoot();
    Synchronize();
}

TEST_F(PlayerQuestStory, TheChoiceOfConsumablesReturnsAfterAQuest)
{
    Ann().AddItem(Stew, 100);
    SetQuests({{Daily, QuestEasyTinOre, 1}, {Daily, QuestEasyCopperOre, 2}, {Daily, QuestEasySpruce, 1}});
    Play(Ann());
    Tasks().RequestTask(TaskType::Mining, 0, true);
    Synchronize();
    OpenQuests();
    BeginTask(QuestEasyTinOre, QuestPlayerAction::AutoComplete);
    if (Popup<ConfirmationPopup>().IsOpen()) // asks whether to use the stew
        Click(Popup<ConfirmationPopup>().accept);
    Synchronize();
    ASSERT_TRUE(StepUntil([&] { return StateOf(Daily, QuestEasySpruce) != QuestState::InProgress; }, 0.05));
    Synchronize();
    EXPECT_TRUE(Tasks().IsActive(TaskType::Mining, 0));
    EXPECT_TRUE(Tasks().UseInventoryConsumables);
    AdvanceTime(9);
    ExpectSynchronized();
}

/// After a quest, the server resumes the previous task. The player has just requested the same task with
/// another setting for consumables, and this request is still in flight. Client and server must end up with
/// the same setting.
TEST_F(PlayerQuestStory, ClientAndServerAgreeOnConsumablesAfterAQuest)
{
    Ann().AddItem(Stew, 300);
    Play(Ann());
    for (const bool usesConsumables : {true, false}) {
        SCOPED_TRACE(usesConsumables);
        NetworkSimulation::Delay = 0;
        SetQuests({{Daily, QuestEasyTinOre, 1}});
        Tasks().RequestTask(TaskType::Mining, 0, !usesConsumables);
        Synchronize();
        Tasks().RequestTask(TaskType::Mining, 1, false, int(QuestPlayerAction::ReturnToTaskAfterCompletion));
        Synchronize();
        NetworkSimulation::Delay = 10;
        Tasks().RequestTask(TaskType::Mining, 0, usesConsumables);
        ASSERT_TRUE(WaitUntil([] { return !Tasks().IsRequested(TaskType::Mining, 0); }));
        EXPECT_TRUE(Tasks().IsActive(TaskType::Mining, 0));
        EXPECT_TRUE(Tasks().UseInventoryConsumables);
        ExpectSynchronized();
    }
}

TEST_F(PlayerQuestStory, TheActivityAfterAQuestContinuesOffline)
{
    Ann().AddItem(Ore, 3000);
    Ann().AddItem(Tin, 3000);
    Ann().AddItem(SpruceLog, 7);
    Ann().Gold = 1000;
    SetQuests({{Daily, QuestEasyCopperOre, 8}});
    Play(Ann());
    Tasks().RequestTask(TaskType::Smelting, 0, false);
    Synchronize();
    OpenQuests();
    BeginTask(QuestEasyCopperOre, QuestPlayerAction::ReturnToTaskAfterCompletion);
    StayOffline("Ann", std::chrono::minutes(21));
    EXPECT_EQ(Popup<LoginPopup>().skillingProgress.skills.Size(), 2u) << "mining and smithing";
    EXPECT_TRUE(Tasks().IsActive(TaskType::Smelting, 0));
    EXPECT_EQ(Client().GetItemAmount(Ore), 3008 - Client().GetItemAmount(BronzeBar));
    ExpectSynchronized();
    Window();
    TakeScreenshot("night-back-to-the-furnace");

    game->popups.CloseAllActivePopups();
    SetQuests(
        {{Daily, QuestEasySprucePlank, 7}, {Daily, QuestEasyNettle, 20}, {Weekly, QuestEasySpruce, 30}});
    OpenQuests();
    BeginTask(QuestEasySprucePlank, QuestPlayerAction::AutoComplete);
    StayOffline("Ann", std::chrono::hours(2));
    UsePhone();
    TakeScreenshot("night-of-quests-phone");
    EXPECT_EQ(Popup<LoginPopup>().skillingProgress.skills.Size(), 4u) << "three quests, and smithing again";
    EXPECT_EQ(Client().GetItemAmount(Plank), 7);
    EXPECT_TRUE(Tasks().IsActive(TaskType::Smelting, 0));
    ExpectSynchronized();
}

TEST_F(PlayerQuestStory, ACombatQuestOpensTheMonstersLobby)
{
    constexpr int greatSpear = 28; // a better weapon against these monsters
    for (const auto skill : {Skill::Rigour, Skill::Strength, Skill::Defence, Skill::Health})
        Ann().SetLevel(skill, 60);
    Ann().Equipment.PutOn(ItemDatabase::GetItem(greatSpear));
    SetQuests({{Weekly, QuestCombatKillBear, 3}});
    server->Fights.Speed = 4;
    Play(Ann());
    OpenQuests();
    Click(Quests().tabs.tabs[1].button);
    Click(Row(QuestCombatKillBear).button);
    TakeScreenshot("quest-panel-combat");
    EXPECT_EQ(Tab().selectedQuest.pets.Size(), 3u);
    Click(Tab().selectedQuest.begin);
    AdvanceTime(0.5);
    EXPECT_FALSE(Quests().IsOpen());
    auto &page = ActivePage<CombatContentPage>();
    ASSERT_TRUE(page.lobby.IsActive());
    EXPECT_EQ(FightManager::Instance().Task()->Name, "thorn_boar");

    Click(page.lobby.startFight);
    const auto kills = [] { return Client().Quests.Find(Weekly)->Quests[0].Completions; };
    const auto highestHit = [&] {
        Click(page.fight.statistics);
        const auto text = Popup<CombatTaskStatsPopup>().playerMaxHit.Text();
        Popup<CombatTaskStatsPopup>().Close();
        return text;
    };
    ASSERT_TRUE(StepUntil([&] { return kills() == 1; }, 0.05));
    EXPECT_EQ(highestHit(), LocalizationManager::GetLocalizedValue("max_hit", "9"));
    Open(Content::Mining);
    OpenQuests();
    Click(Quests().tabs.tabs[1].button);
    EXPECT_TRUE(Row(QuestCombatKillBear).taskRunning.IsVisible());
    ASSERT_TRUE(StepUntil([&] { return kills() == 2; }, 0.05));
    Click(Row(QuestCombatKillBear).button);
    Click(Tab().selectedQuest.begin);
    EXPECT_EQ(Message(), Text("already_in_combat"));
    CloseMessage();
    ASSERT_TRUE(
        StepUntil([&] { return StateOf(Weekly, QuestCombatKillBear) != QuestState::InProgress; }, 0.05));
    Open(Content::Combat);
    EXPECT_EQ(highestHit(), LocalizationManager::GetLocalizedValue("max_hit", "8"));
}

TEST_F(PlayerQuestStory, ACombatQuestStartsOnAPhone)
{
    UsePhone();
    SetQuests({{Daily, ChangeCombatStyle, 1}, {Daily, QuestCombatKillBear, 3}});
    Play(Ann());
    TakeScreenshot("quests-header-phone");
    OpenQuests();
    Tap(Row(ChangeCombatStyle).button);
    TakeScreenshot("quest-panel-without-skill-phone");
    Tap(Row(QuestCombatKillBear).button);
    TakeScreenshot("quest-panel-combat-phone");
    Tap(Tab().selectedQuest.begin);
    EXPECT_TRUE(ActivePage<CombatContentPage>().lobby.IsActive());
}

TEST_F(PlayerQuestStory, AllOtherTypesOfQuestsCanBeCompleted)
{
    constexpr int turkey = 0, miningScroll = 436, pale = 225;
    for (const auto skill : {Skill::Rigour, Skill::Strength, Skill::Health, Skill::Magic, Skill::Enchanting})
        Ann().SetLevel(skill, 110);
    Ann().Equipment.PutOn(ItemDatabase::GetItem(177));
    Ann().AddItem(miningScroll, 1);
    Ann().AddItem(Ring, 1);
    SetQuests({{Daily, QuestEasySmallVillage, 1},
               {Weekly, QuestCombatFindRefinedGemstone, 1},
               {Daily, QuestCombatKillGoblinInSingleHit, 1},
               {Daily, UseCommonScroll, 1},
               {Daily, ChangeCombatStyle, 1}});
    ChangeGameData([=](Json &document) {
        for (auto &zone : document.at("Tasks").at("Combat").as_array())
            for (auto &monster : zone.at("Items").as_array())
                if (monster.at("Name").as_string() == "turkey")
                    monster.as_object()["Loot"] = JsonArray{JsonObject{
                        {"ItemId", pale}, {"ItemAmountMin", 1}, {"ItemAmountMax", 1}, {"Weight", 100.0}}};
    });
    server->Tasks.Speed = 20;
    server->Tasks.PlunderOutcome = PlunderOutcome{true, Gold, 40};
    Play(Ann());
    OpenQuests();
    Click(Row(ChangeCombatStyle).button);
    TakeScreenshot("quest-panel-without-skill");
    EXPECT_FALSE(Tab().selectedQuest.begin.IsVisible());
    Quests().Close();
    const auto completes = [&](QuestPeriodType period, QuestType type) {
        const auto isComplete = [&] {
            return StateOf(period, type) == QuestState::CompletedRewardNotClaimed;
        };
        for (int i = 0; i < 1000 && !isComplete() && TrySynchronize(); ++i)
            AdvanceTime(0.2); // several attempts, because the result is random
        return isComplete();
    };

    Tasks().RequestTask(TaskType::Plundering, 0, false);
    EXPECT_TRUE(completes(Daily, QuestEasySmallVillage));
    const auto &scroll = ItemDatabase::GetItem(miningScroll);
    Client().Enchantments.SendEnchantmentRequestToServer(*Enchanting::GetTask(scroll), scroll,
                                                         &ItemDatabase::GetItem(Ring), false);
    EXPECT_TRUE(completes(Daily, UseCommonScroll));
    game->popups.CloseAllActivePopups();
    Client().SetCombatStyle(CombatStyle::Aggressive);
    EXPECT_TRUE(completes(Daily, ChangeCombatStyle));
    Open(Content::Combat);
    Click(ActivePage<CombatContentPage>().FindTile(turkey)->button);
    Click(ActivePage<CombatContentPage>().lobby.startFight);
    EXPECT_TRUE(completes(Daily, QuestCombatKillGoblinInSingleHit));
    EXPECT_TRUE(completes(Weekly, QuestCombatFindRefinedGemstone));
    FightManager::Instance().LeaveWithLoot();
}

TEST_F(PlayerQuestStory, APetIsReceivedEvenIfTheResponseIsLate)
{
    server->Quests.BringsPet = true;
    SetQuests({{Daily, QuestEasyCopperOre, 1}, {Daily, QuestEasySpruce, 1}});
    for (const auto type : {QuestEasyCopperOre, QuestEasySpruce})
        server->Quests.Complete(Ann(), type);
    Play(Ann());
    OpenQuests();
    Click(Row(QuestEasyCopperOre).claim);
    Synchronize();
    AdvanceTime(0.3);
    EXPECT_TRUE(Popup<QuestRewardClaimedPopup>().pet.IsVisible());
    Popup<QuestRewardClaimedPopup>().close.click();
    ExpectSynchronized();

    AdvanceTime(0.3);
    Row(QuestEasySpruce).claim.click();
    game->popups.CloseAllActivePopups();
    Open(Content::Inventory);
    Synchronize();
    EXPECT_FALSE(Popup<QuestRewardClaimedPopup>().IsOpen());
    ActivePage<InventoryPage>().equipmentTabs.OpenTabByType(EquipmentTab::Pets);
    AdvanceTime(0.2);
    EXPECT_EQ(ActivePage<InventoryPage>().pets.pets.Size(), 2u);
}

TEST_F(PlayerQuestStory, AMissingRequirementShowsAnErrorAndSendsNothing)
{
    SetQuests({{Daily, QuestEasyBronzeHelmet, 3},
               {Daily, QuestEasyBronzeArrow, 3},
               {Daily, QuestEasyCopperOre, 1}});
    server->Quests.Complete(Ann(), QuestEasyCopperOre);
    for (const auto &[id, item] : ItemDatabase::ItemList)
        if (id != Gold && id != BronzeBar && id != SpruceLog && Ann().Inventory.OccupiedSlotCount() < 43)
            Ann().AddItem(id, 1);
    Play(Ann());
    OpenQuests();
    int sent = 0;
    const auto sending = NetworkClient::OnSending.Subscribe([&](auto) { ++sent; });
    Click(Row(QuestEasyCopperOre).claim);
    EXPECT_EQ(Message(), Text("not_enough_inventory_space"));
    CloseMessage();
    Click(Row(QuestEasyBronzeHelmet).button);
    EXPECT_TRUE(Tab().selectedQuest.levelRequirement.IsVisible());
    Click(Tab().selectedQuest.begin);
    EXPECT_NE(Message().find("5"), std::string::npos) << Message();
    CloseMessage();
    Click(Row(QuestEasyBronzeArrow).button);
    EXPECT_TRUE(Tab().selectedQuest.missingResources.IsVisible());
    Click(Tab().selectedQuest.begin);
    ASSERT_TRUE(Popup<MissingIngredientsPopup>().IsOpen());
    EXPECT_EQ(Popup<MissingIngredientsPopup>().items[0].amountText.Text(), "x1")
        << "the materials for one completion";
    Popup<MissingIngredientsPopup>().Close();
    EXPECT_EQ(sent, 0);

    for (int left = 3; left > 0; --left) {
        if (!Tab().selectedQuest.IsActive())
            Click(Tab().quests[1].button);
        Click(Tab().selectedQuest.reroll);
        Click(Popup<ConfirmationPopup>().accept);
        Synchronize();
        AdvanceTime(0.3);
        EXPECT_NE(Message(), "");
        CloseMessage();
        EXPECT_EQ(Client().Quests.Find(Daily)->AvailableRerolls, left - 1);
    }
    Click(Tab().quests[1].button);
    EXPECT_FALSE(Tab().selectedQuest.reroll.IsInteractable());
}

TEST_F(PlayerQuestStory, ADuplicateQuestIsShownOnce)
{
    SetQuests(
        {{Daily, QuestEasyTinOre, 5}, {Daily, QuestEasyCopperOre, 10}, {Weekly, QuestCombatKillBear, 5}});
    auto &daily = server->Quests.ListsOf(Ann()).Find(Daily)->Quests;
    daily.push_back(daily.front());
    Play(Ann());
    OpenQuests();
    EXPECT_EQ(Quests().daily.quests.Size(), 2u);
    EXPECT_NE(Quests().daily.headerInfo.Text(), "");
    Click(Quests().tabs.tabs[1].button);
    EXPECT_EQ(Tab().quests.Size(), 1u);
}

TEST_F(PlayerQuestStory, MidnightReplacesDailyQuestsAndOfflineProgressCounts)
{
    SetQuests({{Daily, QuestEasyTinOre, 1}, {Weekly, QuestEasyCopperOre, 300}});
    server->Quests.Complete(Ann(), QuestEasyTinOre);
    Play(Ann());
    OpenQuests();
    GameTime::Set(DateTime(2030, 2, 6, 23, 59, 58));
    Click(Row(QuestEasyTinOre).claim);
    Synchronize();
    Popup<QuestRewardClaimedPopup>().Close();
    AdvanceTime(3.2);
    EXPECT_FALSE(Quests().IsOpen()) << "a new day has begun";
    EXPECT_TRUE(Button().badge.IsVisible());
    OpenQuests();
    EXPECT_EQ(Tab().quests.Size(), 6u);
    Click(Quests().tabs.tabs[1].button);
    EXPECT_EQ(Tab().quests.Size(), 1u) << "weekly quests change on Monday";
    ExpectSynchronized();

    game->popups.CloseAllActivePopups();
    Tasks().RequestTask(TaskType::Mining, 0, false);
    Synchronize();
    StayOffline("Ann", std::chrono::minutes(10));
    game->popups.CloseAllActivePopups();
    OpenQuests();
    Click(Quests().tabs.tabs[1].button);
    EXPECT_EQ(Tab().quests[0].NetworkEntry().Completions, 150);
}

#include "data/skilling/TaskDatabase.h"
#include "messages/CombatMessages.h"
#include "tests/LogLines.h"
#include "tests/state/PlayerTest.h"

using enum CombatState;

namespace
{
class CombatStateTest : public PlayerTest
{
protected:
    static CombatStateManager &Combat() { return CombatStateManager::Instance(); }
    static const JobTask *Monster(int taskId) { return &TaskDatabase::GetTask(TaskType::Combat, taskId); }

    LogLines log;
    std::vector<const JobTask *> announced;
    Subscription announcements = CombatStateManager::OnCombatTaskActivated.Subscribe([this](auto &task) {
        EXPECT_EQ(Combat().ActiveTask(), &task);
        announced.push_back(&task);
    });
};
} // namespace

TEST_F(CombatStateTest, TellsOfEveryWriteAndForgetsTheMonsterOnlyOutOfCombat)
{
    SignIn();
    EXPECT_EQ(Combat().State(), NotInCombat);
    std::vector<std::pair<CombatState, const JobTask *>> seen;
    const auto changes = CombatStateManager::OnStateChanged.Subscribe(
        [&] { seen.emplace_back(Combat().State(), Combat().ActiveTask()); });

    Combat().SetupTask(*Monster(2));
    for (const auto state : {InLobbySolo, InLobbySolo, OutOfCombatViewSolo, NotInCombat})
        Combat().UpdateState(state);
    EXPECT_EQ(seen, (decltype(seen){{InLobbySolo, Monster(2)},
                                    {InLobbySolo, Monster(2)},
                                    {OutOfCombatViewSolo, Monster(2)},
                                    {NotInCombat, nullptr}}));
    EXPECT_TRUE(announced.empty());
}

TEST_F(CombatStateTest, FollowsTheServersMonsterAndLeavesTheStateToTheFight)
{
    SignIn();
    Combat().UpdateState(InLobbySolo);
    Listen("state", CombatStateManager::OnStateChanged);

    for (const int taskId : {0, 41, 9999, -1})
        NetworkClient::OnStartCombat({.TaskId = taskId});
    EXPECT_EQ(announced, (std::vector{Monster(0), Monster(41)}));
    EXPECT_EQ(Combat().ActiveTask(), Monster(41));
    EXPECT_EQ(log.Count("unknown monster"), 2);

    NetworkClient::OnEndCombat({.Reason = CombatEndReason::Death});
    EXPECT_EQ(Combat().ActiveTask(), nullptr);
    EXPECT_EQ(log.Count("CombatStateManager Combat ended"), 1);
    EXPECT_EQ(Combat().State(), InLobbySolo);
    EXPECT_EQ(Heard(), "");
}

TEST_F(CombatStateTest, WarnsOfAFullInventoryInAFightButNotInALobby)
{
    const std::pair<CombatState, bool> cases[] = {
        {NotInCombat, false},         {InLobbySolo, false},  {InLobbyGroup, false},
        {InSoloCombat, true},         {InGroupCombat, true}, {OutOfCombatViewSolo, true},
        {OutOfCombatViewGroup, true},
    };
    FillSample(2);
    for (const auto &[state, isFight] : cases) {
        SCOPED_TRACE(EnumName(state));
        const auto warning = isFight ? GetLocalizedValue("combat_inventory_is_full_warning") : "";
        auto &inventory = SignIn().Inventory;
        Combat().UpdateState(state);
        EXPECT_EQ(Combat().IsInCombat(), isFight);

        inventory.AddItem(GetItem(Helm), 1, true);
        EXPECT_EQ(game->Message(), "");
        inventory.AddItem(GetItem(Shield), 1, true);
        EXPECT_EQ(game->Message(), warning);

        game->popups.CloseAllActivePopups();
        inventory.AddItem(GetItem(Gold), 5, true);
        inventory.AddItem(GetItem(Bow), 1, true); // finds no room
        EXPECT_EQ(game->Message(), "");
        inventory.AddItem(GetItem(Shield), 1, true);
        EXPECT_EQ(game->Message(), warning);
    }
}

TEST_F(CombatStateTest, HandsNoKeyAndNoFightDownToTheNextAccount)
{
    auto snapshot = Snapshot(sample);
    snapshot.UsedBossKey = 691;
    snapshot.KronosAttackStyleWeakness = AttackStyle::Crush;
    SignIn(snapshot);
    EXPECT_EQ(BossKeyManager::Instance().PreviouslyUsedKeyItemId, 691);
    EXPECT_EQ(BossKeyManager::Instance().KronosAttackStyleWeakness, AttackStyle::Crush);
    Combat().SetupTask(*Monster(41));
    Combat().UpdateState(InSoloCombat);

    SignIn();
    EXPECT_EQ(BossKeyManager::Instance().PreviouslyUsedKeyItemId, 0);
    EXPECT_EQ(BossKeyManager::Instance().KronosAttackStyleWeakness, AttackStyle::None);
    EXPECT_EQ(Combat().State(), NotInCombat);
    EXPECT_EQ(Combat().ActiveTask(), nullptr);
}

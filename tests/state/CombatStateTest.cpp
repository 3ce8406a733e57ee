#include "data/skilling/TaskDatabase.h"
#include "messages/CombatMessages.h"
#include "tests/state/PlayerTest.h"

using enum CombatState;

namespace
{
class CombatStateTest : public PlayerTest
{
protected:
    static CombatStateManager &Combat() { return CombatStateManager::Instance(); }
    static const JobTask *Monster(int taskId) { return &TaskDatabase::GetTask(TaskType::Combat, taskId); }
    /// Brings the player into this state, with the same calls and messages as in the game. `OutOfCombatView…`
    /// means that the player looks at another page while the fight continues.
    void Enter(CombatState state, int taskId = 0)
    {
        const bool inGroup = state == InLobbyGroup || state == InGroupCombat || state == OutOfCombatViewGroup;
        const bool fights = state >= InSoloCombat;
        game->fight.OnPageVisibilityChanged(state == InSoloCombat || state == InGroupCombat);
        if (inGroup)
            game->Receive(InformNewMemberOfExistinGroupMembersMessage{.ExistingMembers = {{.Username = "Bo"}},
                                                                      .TaskId = taskId});
        else if (state == InLobbySolo)
            game->fight.Setup(*Monster(taskId));
        else if (fights)
            game->fight.ImmediatelyBeginCombat(*Monster(taskId));
        if (inGroup && fights)
            game->Receive(StartCombatMessage{.TaskId = taskId,
                                             .TeamMemberStats = {{{.Username = "Bo"}, {.Username = "Ann"}}}});
        EXPECT_EQ(Combat().State(), state);
    }
};
} // namespace

TEST_F(CombatStateTest, ReportsTheStateAndTheMonster)
{
    SignIn();
    std::vector<std::pair<CombatState, const JobTask *>> seen;
    const auto changes = CombatStateManager::OnStateChanged.Subscribe(
        [&] { seen.emplace_back(Combat().State(), Combat().ActiveTask()); });
    const JobTask *activated = nullptr;
    const auto activations =
        CombatStateManager::OnCombatTaskActivated.Subscribe([&](auto &task) { activated = &task; });

    game->fight.Setup(*Monster(2));
    game->team.CreateTeam();
    game->fight.EndCombat(true);
    EXPECT_EQ(activated, nullptr);
    game->fight.ImmediatelyBeginCombat(*Monster(3));
    EXPECT_EQ(activated, Monster(3));
    game->fight.OnPageVisibilityChanged(true);
    game->fight.EndCombat(true);
    const auto last = std::ranges::unique(seen);
    seen.erase(last.begin(), last.end());
    EXPECT_EQ(seen, (decltype(seen){{InLobbySolo, nullptr},
                                    {InLobbyGroup, nullptr},
                                    {NotInCombat, nullptr},
                                    {OutOfCombatViewSolo, Monster(3)},
                                    {InSoloCombat, Monster(3)},
                                    {NotInCombat, nullptr}}));
}

TEST_F(CombatStateTest, WarnsOfAFullInventoryOnlyInAFight)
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
        Enter(state);
        EXPECT_EQ(Combat().IsInCombat(), isFight);

        inventory.AddItem(GetItem(Helm), 1, true);
        EXPECT_EQ(game->Message(), "");
        inventory.AddItem(GetItem(Shield), 1, true);
        EXPECT_EQ(game->Message(), warning);

        game->popups.CloseAllActivePopups();
        inventory.AddItem(GetItem(Gold), 5, true);
        inventory.AddItem(GetItem(Bow), 1, true); // Does not fit.
        EXPECT_EQ(game->Message(), "");
        inventory.AddItem(GetItem(Shield), 1, true); // Fits into the existing stack.
        EXPECT_EQ(game->Message(), "");
        inventory.RemoveItem(GetItem(Helm), 1);
        inventory.AddItem(GetItem(Bow), 1, true);
        EXPECT_EQ(game->Message(), warning);
    }
}

TEST_F(CombatStateTest, ResetsKeyAndFightForTheNextAccount)
{
    auto snapshot = Snapshot(sample);
    snapshot.UsedBossKey = 691;
    snapshot.KronosAttackStyleWeakness = AttackStyle::Crush;
    SignIn(snapshot);
    EXPECT_EQ(BossKeyManager::Instance().PreviouslyUsedKeyItemId, 691);
    EXPECT_EQ(BossKeyManager::Instance().KronosAttackStyleWeakness, AttackStyle::Crush);
    Enter(InSoloCombat, 41);

    SignIn();
    EXPECT_EQ(BossKeyManager::Instance().PreviouslyUsedKeyItemId, 0);
    EXPECT_EQ(BossKeyManager::Instance().KronosAttackStyleWeakness, AttackStyle::None);
    EXPECT_EQ(Combat().State(), NotInCombat);
    EXPECT_EQ(Combat().ActiveTask(), nullptr);
}

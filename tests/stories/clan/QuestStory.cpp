/*
 * Plays through the clan's daily quests on both sides at once: items and kills go in through the
 * client's quest panel, or through console commands for the bot Runa, and the tests then read the
 * client's widgets and state. The fixture writes fixed quests into the server's clan before anyone
 * signs in, so panel positions are known. A sync check registered here compares both copies of the
 * quests and contributors. Tests therefore act, synchronize, and only then compare.
 */
#include "screens/clan/GuildPage.h"
#include "screens/clan/QuestItemInteractionPopup.h"
#include "server/clan/Clans.h"
#include "state/clan/GuildManager.h"
#include "tests/stories/Screenshot.h"
#include "tests/stories/combat/FightStory.h"

using namespace SampleItems;

namespace
{
// The size assertion has to come first, because the loop indexes the server's list with the
// client's count. A fatal failure here leaves only this helper, so the caller still goes on to its
// next comparison.
void Compare(const Guild::Quests &clientQuests, const Guild::Quests &serverQuests)
{
    ASSERT_EQ(clientQuests.size(), serverQuests.size());
    for (size_t i = 0; i < clientQuests.size(); ++i) {
        EXPECT_EQ(clientQuests[i].EntityId, serverQuests[i].EntityId);
        EXPECT_EQ(clientQuests[i].FullAmountRequired, serverQuests[i].FullAmountRequired);
        EXPECT_EQ(clientQuests[i].AmountContributed, serverQuests[i].AmountContributed);
    }
}

const SyncCheck quests("clan quests", [](const Player &serverPlayer, PracticeServer &server) {
    const auto *clientClan = GuildManager::FindOurGuild();
    const auto *serverClan = server.Clans.FindByPlayer(serverPlayer);
    // With a clan missing on either side there is nothing to compare, so this check passes without
    // a word. It does not report that only one side knows a clan.
    if (!clientClan || !serverClan)
        return;
    Compare(clientClan->DailySkillingQuests, serverClan->Guild.DailySkillingQuests);
    Compare(clientClan->DailyCombatQuests, serverClan->Guild.DailyCombatQuests);
    EXPECT_EQ(clientClan->SkillingContributors, serverClan->Guild.SkillingContributors);
    EXPECT_EQ(clientClan->CombatContributors, serverClan->Guild.CombatContributors);
});

/// The clan has two quests: to collect ore and planks, and to kill two turkeys.
class QuestStory : public FightStory
{
protected:
    void SetUp() override
    {
        FightStory::SetUp();
        Ann().Upgrades = {{UpgradeType::upgrade_guild_quests, 1}};
        Ann().AddItem(Ore, 15);
        for (const auto *member : {"Ann", "Runa"})
            server->Console.Run("clan-join " + std::string(member) + " Lanternkeepers");
        // A reference into the server's own clan, so the assignments below change what the server
        // will send. Index 0 is then the ore quest and index 1 the plank quest in the panel as
        // well.
        auto &guild = server->Clans.Find("Lanternkeepers")->Guild;
        guild.DailySkillingQuests = {{.EntityId = Ore, .FullAmountRequired = 20},
                                     {.EntityId = Plank, .FullAmountRequired = 20}};
        guild.DailyCombatQuests = {{.EntityId = Turkey, .FullAmountRequired = 2}};
    }
    static GuildQuests &Panel() { return ActivePage<GuildPage>().quests; }
    void OpenQuests()
    {
        Open(Content::Guild);
        Synchronize();
        game->popups.CloseAllActivePopups(); // the clan's message board, which opens by itself
        // The quests tab is chosen by its fixed index 2. The assertion catches a change in the
        // order of the tabs before a test clicks on a hidden panel.
        ActivePage<GuildPage>().EnterClanPage(2);
        ASSERT_TRUE(Panel().IsActive());
    }
};
} // namespace

TEST_F(QuestStory, ItemsAndKillsGiveClanCredits)
{
    Play(Ann());
    OpenQuests();
    // Ann was given ore but no planks, so the plank quest answers with a message instead of the
    // contribution popup.
    Click(Panel().skillingQuests[1].button);
    EXPECT_EQ(Message(), Text("player_doesnt_own_item"));
    CloseMessage();

    Click(Panel().skillingQuests[0].button);
    auto &popup = Popup<QuestItemInteractionPopup>();
    Click(popup.amount.maximum);
    Click(popup.contribute);
    Synchronize();
    // 12 of the 15 ore leave the inventory while the quest advances by 15, so the amount taken and
    // the amount credited differ. At 15 of 20 the quest is still open and pays no credits.
    EXPECT_EQ(Held(Ore), 3) << "the quest did not need all of it";
    EXPECT_EQ(Panel().skillingQuests[0].amount.Text(), "15/20");
    EXPECT_EQ(Client().AccumulatedClanCredits(), 0);
    ASSERT_NO_FATAL_FAILURE(ExpectSynchronized());

    // 15 + 8 exceeds the 20 required, so this hand-in completes the quest. That disables its
    // button, lists Runa after Ann and pays Ann 10 credits.
    server->Console.Run("clan-hand-in Runa " + std::to_string(Ore) + " 8");
    Synchronize();
    AdvanceTime(0.1);
    EXPECT_FALSE(Panel().skillingQuests[0].button.IsInteractable());
    EXPECT_EQ(Panel().skillingContributors.Text(), "1. Ann\n2. Runa\n3.");
    EXPECT_EQ(Client().AccumulatedClanCredits(), 10);
    ASSERT_NO_FATAL_FAILURE(ExpectSynchronized());

    Click(Panel().combatQuests[0].button);
    ASSERT_EQ(State(), CombatState::InLobbySolo);
    Begin();
    // The second turkey completes the combat quest and adds another 10 credits to the 10 from the
    // ore, hence the wait for 20.
    ASSERT_TRUE(FightsUntil([] { return Client().AccumulatedClanCredits() == 20; }));
    Click(Page().fight.quickExit);
    Synchronize();
    EXPECT_EQ(GuildManager::GetOurGuild().DailyCombatQuests[0].AmountContributed, 2);
    ASSERT_NO_FATAL_FAILURE(ExpectSynchronized());
    StayOffline("Ann", std::chrono::minutes(5));
    // Time spent offline must not pay for the completed quests again.
    EXPECT_EQ(Client().AccumulatedClanCredits(), 20);
    ASSERT_NO_FATAL_FAILURE(ExpectSynchronized());

    server->Console.Run("clan-quests Lanternkeepers");
    Synchronize();
    // The console command replaces the day's quests, so progress and the list of contributors both
    // start from nothing.
    EXPECT_EQ(GuildManager::GetOurGuild().DailyCombatQuests[0].AmountContributed, 0);
    EXPECT_TRUE(GuildManager::GetOurGuild().SkillingContributors.empty());
    ExpectSynchronized();
}

TEST_F(QuestStory, AQuestOpensItsMonsterEvenIfAnotherHasTheSameName)
{
    // The boar takes over the turkey's name, so a lookup by name could open the wrong monster.
    // Only the quest's EntityId tells the two apart.
    const auto name = TaskDatabase::GetTask(TaskType::Combat, Turkey).Name;
    ChangeMonster(ThornBoar, [&](JsonObject &boar) { boar["Name"] = name; });
    server->Clans.Find("Lanternkeepers")->Guild.DailyCombatQuests = {
        {.EntityId = ThornBoar, .FullAmountRequired = 2}};
    Play(Ann());
    OpenQuests();
    Click(Panel().combatQuests[0].button);
    ASSERT_EQ(State(), CombatState::InLobbySolo);
    EXPECT_EQ(Fight().Task()->TaskId, ThornBoar);
}

SCREENSHOT(QuestStory, GuildQuests, GuildQuestItem)
{
    Play(Ann());
    // Runa's 20 ore fill the first quest exactly, so the panel shows a finished quest beside an
    // untouched one.
    server->Console.Run("clan-hand-in Runa " + std::to_string(Ore) + " 20");
    Synchronize();
    AdvanceTime(20);
    OpenQuests();
}

SCREENSHOT(QuestStory, QuestItemInteractionPopup)
{
    Play(Ann());
    OpenQuests();
    Click(Panel().skillingQuests[0].button);
}

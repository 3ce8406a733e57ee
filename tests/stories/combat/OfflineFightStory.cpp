#include "messages/DebugMessages.h"
#include "screens/combat/LoginPopupCombatOfflineProgression.h"
#include "tests/stories/combat/FightStory.h"

using namespace SampleItems;
using namespace std::chrono_literals;

namespace
{
constexpr int Mole = 749;

class OfflineFightStory : public FightStory
{
protected:
    /// Quits during a fight, restarts the server, and signs in again after an hour.
    void StayOfflineDuringFight(int taskId)
    {
        Play(Ann());
        EnterLobby(taskId);
        Begin();
        ASSERT_TRUE(FightsUntil([] { return Fight().Statistics->PlayerDamageDealt > 0; }));
        StayOffline("Ann", 1h);
    }
};
} // namespace

TEST_F(OfflineFightStory, ContinuesOfflineAndAfterTheNextSignIn)
{
    Ann().Equipment = {{Bow, Arrow}, 200};
    Ann().AddItem(CookedFish, 5);
    Ann().AddItem(Mole, 1); // the pet's task continues too, and needs a free slot
    Ann().PetTask = PlayerPetTask{Skill::Mining, 0};
    StayOfflineDuringFight(Turkey);
    EXPECT_TRUE(Popup<LoginPopupCombatOfflineProgression>().IsOpen());
    TakeScreenshot("fight-away");
    EXPECT_TRUE(Fight().IsRunning());
    EXPECT_EQ(State(), CombatState::OutOfCombatViewSolo);
    EXPECT_TRUE(Banner().IsActive());
    EXPECT_EQ(Client().Equipment.GetAmmunitionAmount(), 0);
    EXPECT_GT(Held(Ore), 0);
    ExpectSynchronized();

    game->popups.CloseAllActivePopups();
    Click(Banner().returnToCombat);
    EXPECT_EQ(State(), CombatState::InSoloCombat);
    ASSERT_TRUE(FightsUntil([] { return !Fight().Loot.LootedItems().IsEmpty(); }));
    Click(Page().fight.quickExit);
    EXPECT_EQ(State(), CombatState::NotInCombat);
}

TEST_F(OfflineFightStory, KeepsLootThatDoesNotFit)
{
    ChangeMonster(Turkey, [](auto &turkey) { turkey["Loot"] = Loot({Ore, Tin}); });
    Ann().AddItem(Ore, 1);
    for (const auto &[itemId, item] : ItemDatabase::ItemList)
        if (itemId != Tin && itemId != Gold)
            Ann().AddItem(itemId, 1); // until the inventory is full
    StayOfflineDuringFight(Turkey);
    const auto waiting = Fight().Loot.LootedItems();
    EXPECT_EQ(waiting.Stacks().size(), 1u);
    EXPECT_GT(waiting.AmountOf(Tin), 0);
    EXPECT_GT(Held(Ore), 1);
    const auto &popup = Popup<LoginPopupCombatOfflineProgression>();
    EXPECT_EQ(popup.loot.Size(), 1u);
    EXPECT_EQ(popup.unclaimedLoot.Size(), 1u);
    ExpectSynchronized();
    TakeScreenshot("fight-away-full");

    StayOffline("Ann", 20h);
    TakeScreenshot("fight-away-too-long");
    EXPECT_TRUE(Popup<LoginPopupCombatOfflineProgression>().duration.Text().ends_with(" hours."))
        << "The fight did not continue for the whole time.";
    EXPECT_GT(Fight().Loot.LootedItems().AmountOf(Tin), waiting.AmountOf(Tin));
    game->popups.CloseAllActivePopups();
    GiveOrTake(Helm);
    ASSERT_TRUE(WaitUntil([] { return !Client().Inventory.IsFull(); }));
    Fight().Loot.LootAllItems();
    EXPECT_GT(Held(Tin), waiting.AmountOf(Tin));
}

TEST_F(OfflineFightStory, SimulatedOfflineTimeGivesLootOnce)
{
    ChangeMonster(Turkey, [](auto &turkey) { turkey["Loot"] = Loot({Ore}); });
    Play(Ann());
    EnterLobby(Turkey);
    Begin();
    ASSERT_TRUE(FightsUntil([] { return !Fight().Loot.LootedItems().IsEmpty(); }));
    NetworkClient::SendData(DebugSimulateOfflineProgressionMessage{.Hours = 1});
    Synchronize();
    EXPECT_TRUE(Fight().IsRunning());
    EXPECT_TRUE(Fight().Loot.LootedItems().IsEmpty());
    EXPECT_GT(Held(Ore), 0);
    ExpectSynchronized();
}

TEST_F(OfflineFightStory, EndsWhenThePlayerDies)
{
    Ann().SetLevel(Skill::Defence, 1);
    Ann().Upgrades.Set(UpgradeType::upgrade_automatic_eating, 0);
    Ann().Settings.Set(PlayerToggleableSetting::AutoEat, true);
    Ann().AddItem(CookedFish, 5);
    StayOfflineDuringFight(MarbleGiant);
    EXPECT_EQ(Held(CookedFish), 5) << "returned, because there was no loot";
    EXPECT_TRUE(Popup<LoginPopupCombatOfflineProgression>().timeOfDeath.IsVisible());
    TakeScreenshot("fight-away-death");
    EXPECT_EQ(State(), CombatState::NotInCombat);
    EXPECT_FALSE(Banner().IsActive());
}

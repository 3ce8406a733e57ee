#include "messages/ItemMessages.h"
#include "messages/TaskMessages.h"
#include "tests/state/PlayerTest.h"

using WearRequestsTest = PlayerTest;

TEST_F(WearRequestsTest, HoldBackWhatContradictsThemUntilTheyAreOver)
{
    const EquipItemMessage helm{.ItemId = Helm, .Amount = 1}, spear{.ItemId = Spear, .Amount = 1};
    const std::pair<const char *, std::function<void()>> ends[]{
        {"confirmed", [&] { game->Receive(helm); }},
        {"refused", [&] { game->Receive(ErrorMessage{.Error = ErrorType::InventoryTooFull}); }},
        {"overtaken",
         [&] {
             game->wearRequests.Add(spear);
             game->Receive(spear);
         }},
        {"never answered", [] { Clock::Step(30); }},
        {"signed in anew", [&] { SignIn(); }},
    };
    sample.AddItem(Helm, 2);
    sample.AddItem(Spear, 1);
    for (const auto &[name, end] : ends) {
        SCOPED_TRACE(name);
        SignIn();
        const auto &requests = WearRequests::Instance;
        requests().Add(helm);
        Clock::Step(31);
        EXPECT_FALSE(requests().MayEquip(Helm));
        EXPECT_FALSE(requests().MayUnequip(Shield));
        EXPECT_TRUE(requests().MayEquip(Spear));
        end();
        EXPECT_TRUE(requests().MayEquip(Helm));
        EXPECT_TRUE(requests().IsEmpty());
    }
}

TEST_F(WearRequestsTest, WaitForTheLoadoutThatATaskMayPutOn)
{
    sample.AddItem(Helm, 1);
    SignIn();
    game->tasks.RequestTask(TaskType::Mining, 0, false);
    EXPECT_FALSE(game->wearRequests.MayEquip(Helm));
    EXPECT_FALSE(game->wearRequests.MayUnequip(Shield));
    game->Receive(TaskStartedMessage{.TaskType = int(TaskType::Mining)});
    EXPECT_TRUE(game->wearRequests.MayEquip(Helm));
    EXPECT_TRUE(game->wearRequests.IsEmpty());
}

#include "messages/ItemMessages.h"
#include "messages/TaskMessages.h"
#include "screens/inventory/InventoryRequests.h"
#include "tests/state/PlayerTest.h"

/// The server disconnects a client that requests an item from a slot where the item no longer is.
TEST_F(PlayerTest, DoesNotEquipItemsThatAPendingRequestMayMove)
{
    sample.AddItem(Helm, 2);
    sample.AddItem(Spear, 1);
    sample.Equipment.PutOn(GetItem(Shield));
    const EquipItemMessage helm{.ItemId = Helm, .Amount = 1};
    struct Case {
        const char *Name;
        std::function<void()> Ask, Answer;
        bool PreventsEquipping, PreventsUnequipping;
    };
    const Case cases[]{
        {"put on", [&] { NetworkClient::SendData(helm); }, [&] { game->Receive(helm); }, true, true},
        {"refused", [&] { NetworkClient::SendData(helm); },
         [&] { game->Receive(ErrorMessage{.Error = ErrorType::InventoryTooFull}); }, true, true},
        {"sold", [&] { NetworkClient::SendData(SellItemMessage{.ItemId = Helm, .ItemAmount = 1}); },
         [&] { game->Receive(ErrorMessage{.Error = ErrorType::GenericFailure}); }, true, false},
        {"a task's loadout", [&] { game->tasks.RequestTask(TaskType::Mining, 0, false); },
         [&] { game->Receive(TaskStartedMessage{.TaskType = int(TaskType::Mining)}); }, true, true},
        {"a quest's loadout", [&] { game->tasks.RequestTask(TaskType::Mining, 0, false, 1); }, [] {}, true,
         true},
        {"other clothes", [] { NetworkClient::SendData(FastEquipLoadoutMessage{.Index = 1}); }, [] {}, true,
         true},
        {"a cape for a cape", [] { NetworkClient::SendData(PurchaseShopItemMessage{.ItemShopId = 1}); },
         [] {}, true, true},
        {"a pet that grows", [] { NetworkClient::SendData(UpgradeEquippedPetMessage()); },
         [&] { game->Receive(ErrorMessage{.Error = ErrorType::GenericFailure}); }, true, true},
    };
    for (const auto &[name, ask, answer, preventsEquipping, preventsUnequipping] : cases) {
        SCOPED_TRACE(name);
        SignIn();
        const auto isSent = [&](auto request, const Item &item) {
            game->sent.Clear();
            request(item);
            return !game->sent.IsEmpty();
        };
        const auto equip = [](const Item &item) { InventoryRequests::Equip(item); };
        ask();
        Clock::Step(10);
        EXPECT_EQ(isSent(equip, GetItem(Helm)), !preventsEquipping);
        EXPECT_EQ(isSent(InventoryRequests::Unequip, GetItem(Shield)), !preventsUnequipping);
        EXPECT_EQ(Toasts(), std::vector{GetLocalizedValue("request_still_on_its_way")});
        answer();
        game->AcknowledgeRequests();
        EXPECT_TRUE(isSent(equip, GetItem(Helm)));
    }
}

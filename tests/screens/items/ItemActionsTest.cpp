#include "screens/items/InventoryItemInteractionPopup.h"

#include <gtest/gtest.h>

#include "data/items/ItemUse.h"
#include "engine/LocalizationManager.h"
#include "messages/CombatMessages.h"
#include "messages/ItemMessages.h"
#include "messages/TaskMessages.h"
#include "screens/items/ItemPopups.h"
#include "session/Requests.h"
#include "tests/LogLines.h"
#include "tests/SampleItems.h"
#include "tests/Texts.h"
#include "tests/state/PlayerTest.h"
#include "ui/navigation/TutorialState.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

using namespace SampleItems;
using LocalizationManager::GetLocalizedValue;

namespace
{
enum : int { PaleGemstone = 225, MiningScroll = 436, PatronSeal = 337, PetMole = 749, FirstPage = 685 };

class ItemActionsTest : public testing::Test
{
protected:
    ItemActionsTest() { UseEnglish(); }
    ~ItemActionsTest() override { TutorialState::SetStage(FTUEStage::Completed); }

    static Player Sample()
    {
        auto player = SamplePlayer(); // also loads the item database
        for (const auto &[itemId, amount] : std::initializer_list<ItemStack>{{Ore, 30},
                                                                             {Pickaxe, 2},
                                                                             {CookedFish, 1},
                                                                             {HagglingDraught, 3},
                                                                             {Chest, 50},
                                                                             {PetMole, 2},
                                                                             {PaleGemstone, 3},
                                                                             {MiningScroll, 5},
                                                                             {Flaming(Ring), 1},
                                                                             {PatronSeal, 1},
                                                                             {FirstPage, 1}})
            player.AddItem(itemId, amount);
        player.Gold = 500;
        player.Health = 5;
        return player;
    }

    /// Closes all popups and opens the actions for the item.
    void Choose(int itemId, std::int64_t amount = 1)
    {
        game.popups.CloseAllActivePopups();
        game.sent.Clear();
        Popups::Prepare<InventoryItemInteractionPopup>().Initialize(ItemDatabase::GetItem(itemId), {});
        popup.amount.step(int(amount - 1));
    }
    void Confirm() { game.popups.GetPopup<ConfirmationPopup>()->accept.click(); }
    bool ConfirmationIsOpen() const { return game.popups.GetPopup<ConfirmationPopup>()->IsOpen(); }

    std::string Buttons()
    {
        const std::pair<const char *, Widget *> buttons[] = {
            {"activate", &popup.activate},
            {"equip", &popup.equip},
            {"eat", &popup.eat},
            {"drink", &popup.drink},
            {"open", &popup.open},
            {"break", &popup.breakGemstones},
            {"read", &popup.readEnchantments},
            {"sell", &popup.sell},
            {"clear", &popup.removeCosmeticEffect},
            {"list", &popup.listForSale},
            {"player", &popup.sendToPlayer},
            {"vault", &popup.sendToVault},
        };
        std::string names;
        for (const auto &[name, button] : buttons)
            if (button->IsVisible())
                names += (names.empty() ? "" : " ") + std::string(name);
        return names;
    }

    SignedInPlayer game{Sample()};
    InventoryItemInteractionPopup &popup = PopupOf(game);

private:
    static InventoryItemInteractionPopup &PopupOf(SignedInPlayer &game)
    {
        RegisterItemPopups(game.popups);
        return *game.popups.GetPopup<InventoryItemInteractionPopup>();
    }
};
} // namespace

TEST_F(ItemActionsTest, ShowsTheActionsThatApplyToTheItem)
{
    const std::pair<int, const char *> cases[] = {
        {Ore, "sell list player vault"},
        {Gold, "sell player vault"},
        {CookedFish, "eat sell list player vault"},
        {HagglingDraught, "drink sell list player vault"},
        {Chest, "open sell list player vault"},
        {PaleGemstone, "break sell list player vault"},
        {MiningScroll, "read sell list player vault"},
        {FirstPage, "activate sell list player vault"},
        {PatronSeal, "list player vault"},
        {PetMole, "equip sell"},
        {Flaming(Ring), "equip sell clear"},
    };
    for (const auto &[item, buttons] : cases) {
        Choose(item);
        EXPECT_EQ(Buttons(), buttons) << item;
    }
    game.player.GameMode = GameMode::Ironman;
    Choose(Ore);
    EXPECT_EQ(Buttons(), "sell vault");
}

TEST_F(ItemActionsTest, LimitsTheAmountToTheStack)
{
    Choose(Ore, 20);
    EXPECT_EQ(popup.sell.Text(), "Sell for 120");
    game.player.Inventory.RemoveItem(ItemDatabase::GetItem(Ore), 18);
    EXPECT_EQ(popup.sell.Text(), "Sell for 72");
    popup.sell.click();
    const auto sale = game.sent.Take<SellItemMessage>();
    EXPECT_EQ(sale.ItemAmount, 12);

    game.Receive(sale);
    EXPECT_EQ(game.player.Inventory.Gold(), 572);
    EXPECT_FALSE(popup.IsOpen());
    Choose(CookedFish);
    EXPECT_FALSE(popup.amount.IsVisible());
    Choose(PetMole);
    EXPECT_EQ(popup.equip.Text(), "Equip (1 / 2)");
    popup.amount.maximum.click();
    EXPECT_EQ(popup.equip.Text(), "Equip");
}

TEST_F(ItemActionsTest, SellsNeitherGoldNorAnythingInTheTutorial)
{
    Choose(Gold);
    popup.sell.click();
    EXPECT_NE(popup.window.Offset(), QPointF());
    Clock::Step(0.5);
    EXPECT_EQ(popup.window.Offset(), QPointF());
    TutorialState::SetStage(FTUEStage{});
    Choose(Ore);
    popup.sell.click();
    popup.close.click();
    EXPECT_TRUE(popup.IsOpen());
    EXPECT_TRUE(game.sent.IsEmpty());
}

TEST_F(ItemActionsTest, ConfirmsValuableItemsOnceAndWorthlessItemsTwice)
{
    Choose(Pickaxe, 2);
    popup.sell.click();
    ASSERT_TRUE(ConfirmationIsOpen());
    // A task uses up some of the items while the confirmation dialog is open.
    game.player.Inventory.RemoveItem(ItemDatabase::GetItem(Pickaxe), 1);
    Confirm();
    Confirm(); // a double click
    EXPECT_EQ(game.sent.Take<SellItemMessage>().ItemAmount, 1);
    EXPECT_TRUE(game.sent.IsEmpty());

    Choose(PetMole, 2);
    popup.sell.click();
    Confirm();
    EXPECT_TRUE(game.sent.IsEmpty());
    ASSERT_TRUE(ConfirmationIsOpen());
    Confirm();
    Confirm();
    EXPECT_EQ(game.sent.Take<SellItemMessage>().ItemAmount, 2);
    EXPECT_TRUE(game.sent.IsEmpty());
}

TEST_F(ItemActionsTest, SecondClickSendsNothing)
{
    for (const auto &[item, button] :
         {std::pair(int(HagglingDraught), &popup.drink), {PetMole, &popup.equip}}) {
        Choose(item);
        button->click();
        button->click();
        game.sent.TakeText();
        EXPECT_TRUE(game.sent.IsEmpty()) << item;
    }
}

TEST_F(ItemActionsTest, DoesNotMatchAChestResponseToBossPages)
{
    for (const int page : ItemUse::BossPages)
        game.player.Inventory.AddItem(ItemDatabase::GetItem(page), 1, false);
    Choose(FirstPage);
    popup.activate.click();
    game.sent.Take<ActivateItemMessage>();
    Choose(Chest);
    popup.open.click();
    game.sent.Take<ActivateItemMessage>();
    game.Receive(ReceivePetsInfoMessage()); // the response to the sync request after the pages
    game.Receive(ReceiveChestLootMessage{.ChestItemId = Chest, .ItemId = Ore, .ItemAmount = 1});
    EXPECT_FALSE(Requests::IsPlayerWaiting());
    EXPECT_FALSE(Requests::CountUnanswered<ActivateItemMessage>());
}

TEST_F(ItemActionsTest, EatingHealsImmediatelyUpToFullHealth)
{
    Choose(CookedFish);
    popup.eat.click();
    EXPECT_EQ(game.player.CurrentHealth(), 9);
    EXPECT_EQ(game.sent.Take<EatMessage>().ItemId, CookedFish);
    EXPECT_FALSE(popup.IsOpen()) << "it was the last one";

    game.player.Inventory.AddItem(ItemDatabase::GetItem(CookedFish), 2, false);
    game.player.SetCurrentHealth(10);
    Choose(CookedFish);
    EXPECT_FALSE(popup.eat.IsInteractable());

    game.player.SetCurrentHealth(1);
    Clock::Step(0.1);
    game.fight.Setup(TaskDatabase::GetTask(TaskType::Combat, 0));
    popup.eat.click();
    EXPECT_EQ(game.Message(), GetLocalizedValue("cant_eat_from_inventory_in_combat"));
    EXPECT_FALSE(popup.IsOpen());
}

TEST_F(PlayerTest, ATwoHandedWeaponNeedsSlotsForTheItemsInBothHands)
{
    sample = SamplePlayer({{Bow, 1}, {Ore, 1}});
    sample.Equipment = {{Shield, Spear}, 0};
    FillSample(1);
    auto &inventory = SignIn().Inventory;
    RegisterItemPopups(game->popups);
    auto &popup = Popups::Prepare<InventoryItemInteractionPopup>();
    popup.Initialize(GetItem(Bow), {});
    popup.equip.click();
    EXPECT_EQ(game->Message(), GetLocalizedValue("not_enough_inventory_space"));
    EXPECT_TRUE(game->sent.IsEmpty());
    inventory.RemoveItem(GetItem(Ore), 1);
    popup.equip.click();
    EXPECT_EQ(game->sent.Take<EquipItemMessage>().ItemId, Bow);
}

TEST_F(ItemActionsTest, RejectsWhatTheServerWouldReject)
{
    struct Case {
        int item;
        std::int64_t amount;
        Widget *button;
        const char *key;
        bool stays;
    };
    const Case cases[] = {
        {Chest, 40, &popup.open, "not_enough_inventory_space", true},
        {FirstPage, 1, &popup.activate, "boss_scroll_missing_items", false},
        {MiningScroll, 5, &popup.readEnchantments, "ancient_wisdom_requirements_not_met", true},
        {Ore, 1, &popup.sendToVault, "join_guild_to_complete_action", true},
    };
    for (const auto &[item, amount, button, key, stays] : cases) {
        Choose(item, amount);
        button->click();
        EXPECT_EQ(game.Message(), GetLocalizedValue(key));
        EXPECT_EQ(popup.IsOpen(), stays) << key;
        EXPECT_TRUE(game.sent.IsEmpty());
    }
    game.upgrades.HandleNewUnlock(UpgradeType::upgrade_master_crafter, 1);
    Choose(PaleGemstone);
    popup.breakGemstones.click();
    EXPECT_EQ(game.Message(), GetLocalizedValue("missing_level_requirements"));

    constexpr int MossyGemstone = 227;
    Choose(MossyGemstone);
    EXPECT_FALSE(popup.breakGemstones.IsInteractable()) << "breaking it gives no experience";
}

TEST_F(ItemActionsTest, RemovesACosmeticEffectOnlyFromOwnedItems)
{
    const auto &ring = ItemDatabase::GetItem(Flaming(Ring));
    Choose(ring.ItemId);
    popup.removeCosmeticEffect.click();
    game.player.Inventory.RemoveItem(ring, 1);
    Confirm();
    EXPECT_EQ(game.Message(), GetLocalizedValue("item_no_longer_owned"));
    EXPECT_TRUE(game.sent.IsEmpty());

    game.player.Inventory.AddItem(ring, 1, false);
    Choose(ring.ItemId);
    popup.removeCosmeticEffect.click();
    Confirm();
    EXPECT_EQ(game.sent.Take<ClearCosmeticEffectMessage>().ItemId, ring.ItemId);
    EXPECT_EQ(game.player.GetItemAmount(Ring), 1);
    EXPECT_EQ(game.player.GetItemAmount(ring.ItemId), 0);
}

TEST_F(ItemActionsTest, InvalidResponseClosesThePopupsAndChangesNothing)
{
    const auto before = game.player.Inventory.Slots().Stacks();
    const LogLines log;
    const char *answers[] = {
        R"({"MsgType":6,"ItemId":9999,"ItemAmount":1})",
        R"({"MsgType":6,"ItemId":1})",
        R"({"MsgType":6,"ItemId":1,"ItemAmount":"all"})",
        R"({"MsgType":106,"ChestItemId":700,"ItemId":9999,"ItemAmount":1})",
        R"({"MsgType":120,"ChestItemId":700,"ReceivedLoot":[{"ItemId":1,"Amount":1},{"ItemId":1,"Amount":0}]})",
        R"({"MsgType":183,"GemstoneItemId":1,"Amount":1})",
        R"({"MsgType":183,"GemstoneItemId":225,"Amount":-1})",
    };
    for (const auto *answer : answers) {
        Popups::ShowLoading();
        NetworkClient::SendData(ActivateItemMessage{.ItemId = Chest, .Amount = 1});
        const auto json = ParseJson(answer);
        EXPECT_FALSE(MessageHandlers::Run(MessageType(MessageCodec::ReadMessageNumber(json).value()), json))
            << answer;
        EXPECT_FALSE(game.popups.PopupIsActive(HardPopup::LoadingPopup)) << answer;
    }
    EXPECT_EQ(game.player.Inventory.Slots().Stacks(), before);
    EXPECT_EQ(game.player.Inventory.Gold(), 500);
    NetworkClient::SendData(ActivateItemMessage{.ItemId = Chest, .Amount = 1});
    game.Receive(ReceiveMultipleChestLootMessage{.ChestItemId = Chest});
    EXPECT_EQ(game.popups.GetMostRecentlyOpenedPopup(), nullptr);
}

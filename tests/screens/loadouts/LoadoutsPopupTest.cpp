#include "screens/loadouts/LoadoutsPopup.h"

#include "messages/ItemMessages.h"
#include "screens/loadouts/LoadoutPopups.h"
#include "tests/state/PlayerTest.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

namespace
{
/// The player Ann has equipped a spear, a shield and boots. The editor shows the loadout "Miner", which
/// contains a pickaxe.
class LoadoutsPopupTest : public PlayerTest
{
protected:
    LoadoutsPopupTest()
    {
        sample = SamplePlayer({{Greatsword, 1}, {Pickaxe, 1}, {Helm, 1}, {Ore, 1}, {RefinedSpear, 1}});
        sample.SetLevel(Skill::Mining, 15);
        sample.Equipment.ItemIds = {Boots, Shield, Spear};
        SignIn();
        RegisterLoadoutPopups(game->popups);
        Popups::Open<LoadoutsPopup>();
        EXPECT_EQ(game->sent.Take<RequestLoadoutMessage>().InitialRequest, true);
    }

    LoadoutsPopup &Editor() { return *game->popups.GetPopup<LoadoutsPopup>(); }
    void Receive(std::uint8_t index, const std::vector<int> &itemIds)
    {
        game->Receive(
            SendLoadoutMessage{.Index = index, .ItemIds = itemIds, .LoadoutNames = {"Miner", "Duel"}});
    }
    void ClickItem(int itemId)
    {
        for (auto &tile : Editor().items)
            if (tile.Item()->ItemId == itemId)
                return tile.square.click();
        FAIL() << itemId;
    }
    int ItemInSlot(EquipmentSlot slot)
    {
        const auto *item = Editor().figure.UISlot(slot).Item();
        return item ? item->ItemId : 0;
    }
    bool IsChanged() { return Editor().UnsavedChangesExistInCurrentLoadout(); }
    bool IsConfirmationOpen() { return game->popups.PopupIsActive(HardPopup::ConfirmationPopup); }
    /// Closes the loading popup, as its timeout does.
    void GiveUpWaiting()
    {
        Popups::HideLoading();
        Clock::Step(0.5);
    }
    void Confirm()
    {
        game->popups.GetPopup<ConfirmationPopup>()->accept.click();
        Clock::Step(0.5);
    }
};
} // namespace

TEST_F(LoadoutsPopupTest, AllowsOnlyClosingUntilTheLoadoutHasArrived)
{
    ClickItem(Helm);
    Editor().save.click();
    Editor().useEquipped.click();
    EXPECT_EQ(ItemInSlot(EquipmentSlot::Head), 0);
    EXPECT_TRUE(game->sent.IsEmpty());
    Editor().close.click();
    Clock::Step(0.5);
    EXPECT_FALSE(Editor().IsOpen());
}

TEST_F(LoadoutsPopupTest, EditsWithoutChangingTheEquipment)
{
    Receive(0, {Pickaxe});
    EXPECT_EQ(Editor().items.Size(), 7u) << "without the ore";
    ClickItem(Shield);
    ClickItem(Boots);
    EXPECT_EQ(ItemInSlot(EquipmentSlot::BootsLeft), Boots);
    ClickItem(Greatsword);
    EXPECT_EQ(ItemInSlot(EquipmentSlot::LeftHand), 0);
    ClickItem(Shield);
    EXPECT_EQ(ItemInSlot(EquipmentSlot::RightHand), 0);
    ClickItem(RefinedSpear);
    EXPECT_EQ(ItemInSlot(EquipmentSlot::RightHand), 0) << "she has no level for it";
    EXPECT_EQ(game->Message(), GetLocalizedValue("level_requirement_not_met_for_equip", "Rigour", "10"));
    Editor().figure.UISlot(EquipmentSlot::BootsLeft).square.click();
    EXPECT_EQ(ItemInSlot(EquipmentSlot::Boots), 0);
    Editor().useEquipped.click();
    EXPECT_EQ(ItemInSlot(EquipmentSlot::Boots), Boots);
    EXPECT_EQ(ItemInSlot(EquipmentSlot::RightHand), Spear);

    auto &spear = Editor().items[6];
    spear.pickUp();
    Editor().items[0].putDown();
    spear.pickUp();
    Editor().figure.UISlot(EquipmentSlot::Body).putDown();
    EXPECT_TRUE(game->sent.IsEmpty());
    EXPECT_TRUE(IsChanged());

    game->player.Equipment.DeleteItemAtSlot(EquipmentSlot::LeftHand);
    Editor().save.click();
    EXPECT_EQ(game->Message(), GetLocalizedValue("loadout_item_no_longer_owned", "<br>Bronze shield"));
    Editor().figure.UISlot(EquipmentSlot::LeftHand).square.click();
    Editor().save.click();
    EXPECT_EQ(game->sent.Take<SaveLoadoutMessage>().ItemIds, (std::vector<int>{Boots, Spear}));
    EXPECT_FALSE(Editor().equip.IsInteractable());
    game->Receive(ErrorMessage{.Error = ErrorType::LoadoutSaveSuccess});
    EXPECT_FALSE(IsChanged());
    Editor().equip.click();
    EXPECT_EQ(game->Message(), GetLocalizedValue("loadout_already_equipped"));
}

TEST_F(LoadoutsPopupTest, SavesANewNameAndReplacesAnEmptyOne)
{
    Receive(0, {Pickaxe});
    Editor().name.submit();
    EXPECT_EQ(game->Message(), GetLocalizedValue("loadout_no_changes_to_save"));
    Editor().name.Change("A name of thirty-one characters");
    Editor().name.submit();
    EXPECT_EQ(game->Message(), GetLocalizedValue("loadout_name_too_long"));
    Editor().name.Change("");
    Editor().name.submit();
    EXPECT_EQ(game->sent.Take<SaveLoadoutMessage>().NewName, "");
    game->Receive(ErrorMessage{.Error = ErrorType::LoadoutSaveSuccess});
    EXPECT_EQ(Editor().name.Text(), "Loadout 1");
    EXPECT_EQ(Editor().dropdown[0].Text(), "Loadout 1");
    EXPECT_FALSE(IsChanged());
}

TEST_F(LoadoutsPopupTest, KeepsChangesAfterErrorsAndLateResponses)
{
    Receive(0, {Pickaxe});
    ClickItem(Helm);
    Editor().name.Change("Duel");
    Editor().save.click();
    GiveUpWaiting();
    game->Receive(ErrorMessage{.Error = ErrorType::LoadoutNameTaken});
    Clock::Step(0.5);
    EXPECT_TRUE(Editor().IsOpen());
    EXPECT_FALSE(IsConfirmationOpen());
    EXPECT_TRUE(IsChanged());
    EXPECT_EQ(ItemInSlot(EquipmentSlot::Head), Helm);
    EXPECT_EQ(Editor().name.Text(), "Duel");

    Editor().discard.click();
    Confirm();
    EXPECT_EQ(ItemInSlot(EquipmentSlot::Head), 0);
    EXPECT_EQ(Editor().name.Text(), "Miner");

    game->sent.Take<SaveLoadoutMessage>();
    Editor().dropdown.SetOpen(true);
    Editor().dropdown.choose(1);
    EXPECT_EQ(game->sent.Take<RequestLoadoutMessage>().Index, 1);
    GiveUpWaiting();
    ClickItem(Helm);
    Receive(1, {Spear});
    EXPECT_EQ(ItemInSlot(EquipmentSlot::Head), Helm) << "she went on with the first one";
}

TEST_F(LoadoutsPopupTest, ConfirmsDiscardedChangesAndResetsOnLogout)
{
    Receive(0, {Pickaxe});
    ClickItem(Helm);
    Editor().dropdown.SetOpen(true);
    Editor().dropdown.choose(1);
    EXPECT_TRUE(game->sent.IsEmpty());
    Confirm();
    EXPECT_EQ(game->sent.Take<RequestLoadoutMessage>().Index, 1);
    Receive(1, {Spear});
    EXPECT_EQ(Editor().name.Text(), "Duel");
    EXPECT_FALSE(IsChanged());

    ClickItem(Helm);
    Editor().Hide();
    EXPECT_TRUE(IsConfirmationOpen());
    Editor().Hide();
    Clock::Step(0.5);
    EXPECT_TRUE(Editor().IsOpen());
    Confirm();
    EXPECT_FALSE(Editor().IsOpen());

    game->popups.ResetState();
    EXPECT_EQ(Editor().items.Size(), 0u);
    EXPECT_EQ(Editor().name.Text(), "");
}

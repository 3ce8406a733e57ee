/*
 * Checks how equipment slots show and react to items in different settings: the player's own
 * panel, a slot in a fight, another player's slot and a read-only slot. The tests change the
 * equipment of the signed-in player, step the clock so that the panel refreshes, and read texts,
 * icons and popups. The bonus texts and the skill boost entry are covered as well.
 */
#include "screens/inventory/EquipmentPanel.h"

#include <gtest/gtest.h>

#include "engine/LocalizationManager.h"
#include "screens/inventory/EquipmentSkillBoostEntry.h"
#include "screens/inventory/RemotePlayerEquipmentSlot.h"
#include "tests/Picture.h"
#include "tests/SampleItems.h"
#include "tests/Texts.h"
#include "tests/state/SignedInPlayer.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/ShortHoverInfoPopup.h"

using namespace SampleItems;

namespace
{
class Equipment : public testing::Test
{
protected:
    Equipment()
    {
        UseEnglish();
        root.SetActive(true);
    }

    void Equip(int itemId, int amount)
    {
        game.player.Equipment.EquipItem(ItemDatabase::GetItem(itemId), amount);
        // The panel picks up changed equipment on the next clock step, so the slots would still
        // show the old item without it.
        Clock::Step(0.01);
    }

    // The order of the members matters: the panel needs its parent to exist first, and it is
    // destroyed before it.
    SignedInPlayer game{SamplePlayer({{Helm, 1}, {Arrow, 1200}})};
    ViewModel root;
    EquipmentPanel panel{&root};
};
} // namespace

TEST_F(Equipment, ExactlyOneBootIsMirrored)
{
    // A copy, so that changing the flag does not alter the item in the database for other tests.
    auto boots = ItemDatabase::GetItem(Boots);
    for (const bool flips : {false, true}) {
        boots.FlipSprite = flips;
        for (const auto slot : {EquipmentSlot::Boots, EquipmentSlot::BootsLeft})
            panel.UISlot(slot).SetItemSprite(&boots, 1);
        // One boot follows the flag and the other inverts it, so the pair faces opposite ways
        // whichever way the sprite was drawn.
        EXPECT_EQ(panel.UISlot(EquipmentSlot::Boots).IsIconMirrored(), flips);
        EXPECT_EQ(panel.UISlot(EquipmentSlot::BootsLeft).IsIconMirrored(), !flips);
    }
}

TEST_F(Equipment, FormatsTheAmountOfAmmunitionByContext)
{
    const auto &arrows = ItemDatabase::GetItem(Arrow);
    const auto &own = panel.UISlot(EquipmentSlot::Ammunition);
    RemotePlayerEquipmentSlot inFight(&root, EquipmentSlot::Ammunition);
    RemotePlayerEquipmentSlot another(&root, EquipmentSlot::Ammunition);
    const auto shoot = [&](int amount) {
        game.player.Equipment.DeductAmmunition(amount);
        // The slot in the fight has to be told to update, whereas the own panel follows with the
        // clock step.
        inFight.UpdateAmount();
        Clock::Step(0.01);
    };

    Equip(Arrow, 1200);
    inFight.SetItemSprite(&arrows, true);
    another.SetItemSprite(&arrows, false);
    EXPECT_EQ(own.square.Text(), "1,200");
    EXPECT_EQ(inFight.square.Text(), "1200");
    EXPECT_EQ(another.square.Text(), "");

    // 1200 - 1199 leaves one arrow. The own slot hides the number of a single item, but the fight
    // still shows the 1.
    shoot(1199);
    EXPECT_EQ(own.square.Text(), "");
    EXPECT_FALSE(own.placeholder.IsVisible());
    EXPECT_EQ(inFight.square.Text(), "1");

    // With no arrows left, both slots return to their placeholder.
    shoot(1);
    EXPECT_TRUE(own.placeholder.IsVisible());
    EXPECT_EQ(own.name.Text(), "Ammunition");
    EXPECT_TRUE(inFight.placeholder.IsVisible());
}

TEST_F(Equipment, ReadOnlySlotOnlyReportsClicks)
{
    Equip(Helm, 1);
    UIEquipmentSlot shown(&root, EquipmentSlot::Head, false);
    shown.SetActive(true);
    shown.Refresh();
    int reported = 0;
    const auto clicks = shown.OnItemClicked.Subscribe([&](auto &) { ++reported; });
    shown.square.click();
    EXPECT_EQ(reported, 1);
    EXPECT_FALSE(game.popups.PopupIsActive(HardPopup::LoadingPopup));

    // For contrast, the same click in the player's own panel starts a request, which the loading
    // popup reveals.
    panel.UISlot(EquipmentSlot::Head).square.click();
    EXPECT_TRUE(game.popups.PopupIsActive(HardPopup::LoadingPopup));
}

TEST_F(Equipment, ShowsBonusesAsStrengthAccuracyDefence)
{
    constexpr int spear = 13, amulet = 25, gloves = 40;
    // The bonuses are summed over all five items. The casts give the list a single element type,
    // without which it could not be deduced.
    for (const int itemId : {spear, amulet, gloves, int(Helm), int(Arrow)}) {
        game.player.Inventory.AddItem(ItemDatabase::GetItem(itemId), 1, false);
        Equip(itemId, 1);
    }
    EXPECT_EQ(panel.bonuses.melee.Text(), "<b>6</b> strength<br><b>7</b> accuracy<br><b>5</b> defence");
    EXPECT_EQ(panel.bonuses.archery.Text(), "<b>2</b> strength<br><b>0</b> accuracy<br><b>3</b> defence");
    EXPECT_EQ(panel.bonuses.magic.Text(), "<b>3</b> strength<br><b>6</b> accuracy<br><b>1</b> defence");
}

TEST_F(Equipment, RoundsASkillBoostAndExplainsIt)
{
    EquipmentSkillBoostEntry entry(&root);
    // Rounded to one decimal, which is dropped if it is zero: 15.75 becomes 15.8, and 2.96 becomes
    // 3.0 and is shown as 3.
    for (const auto &[percentage, text] : {std::pair{15.75f, "15.8%"}, {5.f, "5%"}, {2.96f, "3%"}}) {
        entry.Setup(Skill::Enchanting, percentage);
        EXPECT_EQ(entry.boost.Text(), text);
    }
    TakePicture("skill-boost", entry.View(), {{"viewModel", QVariant::fromValue(&entry)}}, {90, 44});
    auto &hint = *game.popups.GetPopup<ShortHoverInfoPopup>();
    entry.boost.click();
    EXPECT_TRUE(hint.IsOpen());
    EXPECT_EQ(hint.text.Text(), LocalizationManager::GetLocalizedValue("increased_experience"));
    entry.boost.click();
    EXPECT_FALSE(hint.IsOpen());

    // A boost of zero hides the entry instead of showing 0%.
    entry.Setup(Skill::Mining, 0);
    EXPECT_FALSE(entry.IsActive());
}

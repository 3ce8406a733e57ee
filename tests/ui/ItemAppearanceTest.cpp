#include "ui/look/ItemAppearance.h"

#include <gtest/gtest.h>

#include "data/items/Item.h"
#include "ui/Widget.h"

TEST(ItemAppearance, SlotShowsPictureMaterialAndGradeAndCanBeEmptied)
{
    Item sword;
    sword.Name = "iron_sword";
    sword.WeaponType = WeaponType::Great;
    sword.CosmeticScrollEffect = WeaponEffectType::Void;
    Widget slot;
    ItemAppearance::ShowInSlot(slot, &sword);
    EXPECT_EQ(slot.Icon(), "ItemIcons/iron_sword");
    EXPECT_EQ(slot.IconPalette(), "heather");
    EXPECT_EQ(slot.Color(), "great");

    ItemAppearance::ShowInSlot(slot, nullptr);
    EXPECT_EQ(slot.Icon() + slot.IconPalette() + slot.Color(), "");
}

TEST(ItemAppearance, OnlyRefinedWeaponsAndScrollsHaveAGradeColour)
{
    const struct {
        WeaponType weapon;
        EnchantmentScrollType scroll;
        std::string_view grade;
    } cases[] = {{WeaponType::Normal, {}, ""},
                 {WeaponType::Refined, {}, "refined"},
                 {WeaponType::Otherworldly, {}, "otherworldly"},
                 {WeaponType(99), {}, ""},
                 {{}, EnchantmentScrollType::Rare, "rare"}};
    for (const auto &[weapon, scroll, grade] : cases) {
        Item item;
        item.WeaponType = weapon;
        item.ScrollType = scroll;
        EXPECT_EQ(ItemAppearance::Grade(item), grade);
    }
}

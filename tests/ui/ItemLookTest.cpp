#include "ui/look/ItemLook.h"

#include <gtest/gtest.h>

#include "data/items/Item.h"
#include "ui/Widget.h"

TEST(ItemLook, SlotShowsPictureMaterialAndGradeAndCanBeEmptied)
{
    Item sword;
    sword.Name = "iron_sword";
    sword.WeaponType = WeaponType::Great;
    sword.CosmeticScrollEffect = WeaponEffectType::Void;
    Widget slot;
    ItemLook::ShowInSlot(slot, &sword);
    EXPECT_EQ(slot.Icon(), "ItemIcons/iron_sword");
    EXPECT_EQ(slot.Material(), "heather");
    EXPECT_EQ(slot.Color(), "great");

    ItemLook::ShowInSlot(slot, nullptr);
    EXPECT_EQ(slot.Icon() + slot.Material() + slot.Color(), "");
}

TEST(ItemLook, OnlyRefinedWeaponsAndScrollsHaveAGradeColour)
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
        EXPECT_EQ(ItemLook::Grade(item), grade);
    }
}

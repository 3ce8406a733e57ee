#include "screens/inventory/LootInfoItem.h"

#include <gtest/gtest.h>

#include "tests/Texts.h"
#include "tests/state/SignedInPlayer.h"

TEST(LootInfoItem, ShowsTheMinimumAndMaximumAmount)
{
    UseEnglish();
    const SignedInPlayer game;
    LootInfoItem row(nullptr);
    const struct {
        int Minimum, Maximum, Multiplier;
        const char *Amount;
    } cases[] = {
        {0, 0, 2, "2"}, {1, 3, 1, "1-3"}, {1, 3, 2, "2-6"}, {5, 5, 1, "5-5"}, {500, 1500, 1, "500-1.5K"}};
    for (const auto &[minimum, maximum, multiplier, amount] : cases) {
        row.Setup({.ItemId = 1, .ItemAmountMin = minimum, .ItemAmountMax = maximum}, false, multiplier);
        EXPECT_EQ(row.amount.Text(), amount);
    }
}

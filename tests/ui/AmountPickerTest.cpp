/*
 * Drives the amount picker as a player would, by typing, dragging the slider and clicking its
 * buttons, and checks that the amount, the text and the slider agree afterwards. `Setup` starts
 * each case with rules, limits and perhaps an amount, while `SetLimits` changes the limits of a
 * picker in use. The fixture collects the amounts that `OnChange` reports, so tests can also tell
 * which steps were silent.
 */
#include <gtest/gtest.h>

#include "tests/LogLines.h"
#include "ui/widgets/AmountPicker.h"

namespace
{
using enum AmountPicker::SliderScale;
using enum AmountPicker::InvalidInput;
using Amounts = std::vector<std::int64_t>;

struct AmountPickerTest : testing::Test {
    AmountPicker picker;
    Amounts reportedAmounts;
    // Declared last and therefore destroyed first, before the vector and the picker that it refers
    // to.
    Subscription changes =
        picker.OnChange.Subscribe([this](auto amount) { reportedAmounts.push_back(amount); });

    std::int64_t ReleaseSliderAt(double position)
    {
        picker.slider.drag(true);
        picker.slider.move(position);
        picker.slider.drag(false);
        return picker.Amount();
    }
};
} // namespace

TEST_F(AmountPickerTest, AppliesTheTypoRuleToTypedText)
{
    // The numbers are the amounts expected under `SetsOne`, `SetsOneOrMax` and `KeepsAmount`.
    // Every round starts with 7, so a 7 means that the text changed nothing. 2147483647 is the
    // largest 32-bit integer: it still counts as a number and is cut to 50, while one more is
    // treated as a typo.
    struct Case {
        const char *typed;
        int one, largeIsAll, ignored;
    };
    for (const auto &[typed, one, largeIsAll, ignored] : std::initializer_list<Case>{
             {"12", 12, 12, 12},
             {" +012 ", 12, 12, 12},
             {"0", 1, 1, 1},
             {"-3", 1, 1, 1},
             {"51", 50, 50, 50},
             {"2147483647", 50, 50, 50},
             {"2147483648", 1, 50, 7},
             {"9999999999999999999999999999999999", 1, 50, 7},
             {"2.5", 1, 7, 7},
             {"1.000", 1, 7, 7},
             {"1,000", 50, 50, 50},
             {"1,0", 7, 7, 7}, // the beginning of 1,000
             {"many", 1, 1, 7},
             {"-", 1, 1, 7},
             {"", 1, 1, 7},
         }) {
        for (const auto &[rule, amount] :
             {std::pair{SetsOne, one}, {SetsOneOrMax, largeIsAll}, {KeepsAmount, ignored}}) {
            SCOPED_TRACE(std::string(typed) + " by rule " + std::to_string(int(rule)));
            picker.Setup({.OnInvalidInput = rule}, {.Max = 50}, 7);
            picker.field.edit(typed);
            EXPECT_EQ(picker.Amount(), amount);
            EXPECT_EQ(picker.slider.Value(), amount);
            // Text that left the amount alone stays as typed, so that the player can finish it;
            // otherwise the field shows the amount.
            EXPECT_EQ(picker.field.Text(), amount == 7 ? typed : std::to_string(amount));
        }
    }
}

TEST_F(AmountPickerTest, LogsTyposForInventoryItems)
{
    const LogLines log;
    picker.Setup(AmountPicker::InventoryRules, {.Max = 50});
    for (const auto *typed : {"51", "many", "123456789012"})
        picker.field.edit(typed);
    // 51 is a number and is cut to 50 without a log entry, so only the other two texts are logged.
    // Of these only the long number is set to the maximum.
    EXPECT_EQ(log.Count("Couldn't parse input field: "), 2);
    EXPECT_EQ(log.Count("field: 123456789012"), 1);
    EXPECT_EQ(log.Count("Let's set it to max."), 1);
}

TEST_F(AmountPickerTest, SliderSnapsWhenReleased)
{
    for (const auto &amounts : {Amounts{1, 2, 3}, {1, 1, 3, 4}, {1, 1, 2, 3, 5, 6, 7, 8}}) {
        const auto owned = std::ssize(amounts);
        picker.Setup(AmountPicker::InventoryRules, {.Max = owned});
        // With four items the positions are about -0.1, 0.23, 0.57 and 0.9, and must give 1, 1, 3
        // and 4. The first lies to the left of the slider's beginning.
        for (int step = 0; step < owned; ++step)
            EXPECT_EQ(ReleaseSliderAt((step - 0.3) / double(owned - 1)), amounts[size_t(step)]) << owned;
    }

    picker.Setup(AmountPicker::InventoryRules, {.Max = 4});
    picker.slider.drag(true);
    picker.slider.move(0.45);
    picker.SetLimits({.Max = 4});
    EXPECT_EQ(picker.field.Text(), "2");
    EXPECT_EQ(picker.slider.Value(), 0.45) << "does not snap while the player drags it";
    picker.slider.drag(false);
    EXPECT_EQ(picker.slider.Value(), 0.25);

    picker.plus.click();
    EXPECT_EQ(ReleaseSliderAt(0.5), 2) << "does not snap if it has not moved";
}

TEST_F(AmountPickerTest, SliderRoundsInSinglePrecisionAndSelectsAllAtItsEnd)
{
    picker.Setup({.Scale = Fraction}, {.Max = 10});
    // As a float, 0.35 is slightly less than 0.35, but times 10 it rounds to exactly 3.5 and so to
    // 4; in double precision it would stay below 3.5 and give 3. The next line yields 2.5, which
    // goes to the even 2.
    EXPECT_EQ(ReleaseSliderAt(0.35F), 4);
    EXPECT_EQ(ReleaseSliderAt(0.25), 2);
    picker.SetLimits({.Max = 123'456'785});
    EXPECT_EQ(ReleaseSliderAt(0.9991), 123'456'785);

    picker.Setup(AmountPicker::InventoryRules, {.Max = 123'456'785});
    // A float cannot hold this number, its nearest neighbour being 123456784, so the end of the
    // slider has to return the limit itself.
    EXPECT_EQ(ReleaseSliderAt(1), 123'456'785);
    picker.SetLimits({.Max = 5'000'000'000});
    EXPECT_EQ(ReleaseSliderAt(1), AmountPicker::MaxAtOnce);
}

TEST_F(AmountPickerTest, TypedAmountsMayExceedTheOfferedAmount)
{
    picker.Setup({}, {.Max = 10, .SuggestedMax = 3});
    picker.minus.click();
    EXPECT_EQ(ReleaseSliderAt(9), 3);
    picker.plus.click();
    picker.field.edit("12");
    picker.SetLimits({.Max = 10, .SuggestedMax = 2});
    picker.minus.click();
    picker.maximum.click();
    // The slider stops at the suggested 3, and plus does not go beyond it. Typing 12 gives the
    // real limit of 10, which survives the new suggestion; minus makes it 9, and the maximum
    // button returns to the suggested 2. The first minus and the plus change nothing and report
    // nothing.
    EXPECT_EQ(reportedAmounts, (Amounts{3, 10, 9, 2}));
}

TEST_F(AmountPickerTest, NewLimitsDoNotDisturbTyping)
{
    picker.Setup({.OnInvalidInput = KeepsAmount}, {.Max = 50}, 40);
    picker.field.focus(true);
    picker.field.edit("");
    picker.SetLimits({.Max = 45});
    EXPECT_EQ(picker.field.Text(), "");
    picker.field.focus(false);
    EXPECT_EQ(picker.field.Text(), "40");

    picker.SetLimits({.Max = 30});
    EXPECT_EQ(picker.field.Text(), "30");
    picker.Setup(AmountPicker::InventoryRules, {.Max = 8}, 2);
    EXPECT_EQ(picker.slider.Value(), 0.25);
    picker.SetLimits({.Max = 0});
    EXPECT_EQ(picker.slider.Value(), 0);
    // `Setup` set 40 and later 2 without a report. Only the cuts to 30 and to 0 by `SetLimits`
    // were announced.
    EXPECT_EQ(reportedAmounts, (Amounts{30, 0}));
}

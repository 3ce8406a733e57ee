#include <gtest/gtest.h>

#include "ui/widgets/DropDown.h"
#include "ui/widgets/Slider.h"
#include "ui/widgets/TextField.h"
#include "ui/widgets/Toggle.h"

namespace
{
template<class... Args>
auto Count(Event<Args...> &event, int &count)
{
    return event.Subscribe([&count](Args...) { ++count; });
}
} // namespace

TEST(Widget, NotifiesTheViewOnlyOfChanges)
{
    Widget widget;
    int notifications = 0;
    QObject::connect(&widget, &Widget::textChanged, [&] { ++notifications; });
    QObject::connect(&widget, &Widget::motionChanged, [&] { ++notifications; });
    widget.SetText("a");
    widget.SetText("a");
    widget.SetScale(1, 3);
    EXPECT_EQ(notifications, 1);
    widget.SetMarkup("a");
    widget.SetScale(0, 0.5);
    EXPECT_EQ(notifications, 3);
    EXPECT_EQ(widget.AnimationSeconds(), 0.5);
}

TEST(Widget, IgnoresInputWhileDisabledExceptReleasing)
{
    Widget widget;
    int clicks = 0, hovers = 0, presses = 0;
    const auto a = Count(widget.OnClick, clicks), b = Count(widget.OnHover, hovers),
               c = Count(widget.OnPress, presses);
    widget.hover(true);
    widget.press(true);
    widget.SetInteractable(false);
    widget.press(false);
    widget.click();
    widget.hover(false);
    widget.hover(true);
    EXPECT_EQ(clicks, 0);
    EXPECT_EQ(presses, 2);
    EXPECT_EQ(hovers, 2);
}

TEST(Slider, StaysInItsRangeAndReportsOnlyChanges)
{
    Slider slider;
    int moves = 0;
    const auto subscription = Count(slider.OnMove, moves);
    slider.SetRange(0, 10, true);
    slider.SetValue(7.4);
    EXPECT_EQ(slider.Value(), 7);
    EXPECT_EQ(moves, 0);
    slider.move(7.2);
    EXPECT_EQ(moves, 0);
    slider.move(12);
    EXPECT_EQ(slider.Value(), 10);
    slider.SetRange(0, 5, true);
    EXPECT_EQ(slider.Value(), 5);
    EXPECT_EQ(moves, 2);
}

TEST(Toggle, MayRejectAClick)
{
    Toggle toggle;
    int on = 0, off = 0;
    const auto a = Count(toggle.OnTurnedOn, on), b = Count(toggle.OnTurnedOff, off);
    toggle.SetOn(true);
    toggle.toggle();
    toggle.Change(false);
    EXPECT_EQ(on, 0);
    EXPECT_EQ(off, 1);
    toggle.MayChange = [](bool) { return false; };
    toggle.toggle();
    EXPECT_FALSE(toggle.IsOn());
}

TEST(TextField, TruncatesTooLongText)
{
    TextField field;
    std::string editedText;
    const auto subscription = field.OnEdit.Subscribe([&](const std::string &text) { editedText = text; });
    field.SetLimit(3);
    field.edit("Åsa-Ylva");
    EXPECT_EQ(editedText, "Åsa");
    field.SetText("quiet");
    EXPECT_EQ(editedText, "Åsa");
    EXPECT_EQ(field.Text(), "quiet");
}

TEST(DropDown, SelectsOnlyUnlockedEntries)
{
    DropDown dropDown;
    dropDown.Add("a", "First");
    dropDown.Add("b", "Second").SetInteractable(false);
    int selections = 0, opened = 0;
    const auto a = Count(dropDown.OnSelect, selections), b = Count(dropDown.OnOpen, opened);
    dropDown.clickHeader();
    dropDown.choose(1);
    EXPECT_EQ(selections, 0);
    dropDown.choose(0);
    EXPECT_EQ(selections, 1);
    EXPECT_EQ(dropDown.SelectedEntry()->Id, "a");
    EXPECT_FALSE(dropDown.IsOpen());
    dropDown.OpensOnClick = false;
    dropDown.clickHeader();
    EXPECT_EQ(opened, 1);
}

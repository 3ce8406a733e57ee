#include <gtest/gtest.h>

#include <QCoreApplication>
#include <QKeyEvent>
#include <QMouseEvent>
#include <QQuickItem>

#include "tests/Picture.h"
#include "tests/Project.h"
#include "ui/widgets/AmountPicker.h"
#include "ui/widgets/DropDown.h"
#include "ui/widgets/Slider.h"
#include "ui/widgets/TextField.h"
#include "ui/widgets/Toggle.h"

namespace
{
/// Clicks and types like a player, in a window with a scale of 2.
struct Controls : testing::Test {
    Widget collectButton;
    Toggle toggle;
    Slider slider;
    DropDown dropDown;
    TextField field;
    AmountPicker amount;
    int clicks = 0;
    std::unique_ptr<QQuickView> window;

    void SetUp() override
    {
        collectButton.SetText("Collect");
        subscription = collectButton.OnClick.Subscribe([this] { ++clicks; });
        slider.SetRange(0, 10, true);
        dropDown.Add("all", "All items");
        dropDown.Add("weapons", "Weapons");
        dropDown.Add("relics", "Relics").SetInteractable(false);
        dropDown.Select(0);
        QVariantMap widgets;
        for (const auto &[name, widget] :
             std::initializer_list<std::pair<QString, Widget *>>{{"press", &collectButton},
                                                                 {"toggle", &toggle},
                                                                 {"slider", &slider},
                                                                 {"choice", &dropDown},
                                                                 {"field", &field},
                                                                 {"amount", &amount}})
            widgets[name] = QVariant::fromValue<QObject *>(widget);
        window = ShowView(Project::Url("tests/ui/Controls.qml"), widgets, {2560, 1440});
    }

    void Click(QPointF position, Qt::MouseButton button = Qt::LeftButton)
    {
        Mouse(QEvent::MouseMove, position, Qt::NoButton);
        Mouse(QEvent::MouseButtonPress, position, button);
        Mouse(QEvent::MouseButtonRelease, position, button);
        QCoreApplication::processEvents();
    }

    void Type(int key, const QString &text = {})
    {
        for (const auto type : {QEvent::KeyPress, QEvent::KeyRelease}) {
            QKeyEvent event(type, key, Qt::NoModifier, text);
            QCoreApplication::sendEvent(window.get(), &event);
        }
        QCoreApplication::processEvents();
    }

private:
    void Mouse(QEvent::Type type, QPointF position, Qt::MouseButton button)
    {
        const auto down = type == QEvent::MouseButtonPress ? button : Qt::NoButton;
        QMouseEvent event(type, position * 2, window->mapToGlobal(position * 2), button, down,
                          Qt::NoModifier);
        QCoreApplication::sendEvent(window.get(), &event);
    }

    Subscription subscription;
};
} // namespace

TEST_F(Controls, ButtonReactsOnceToMouseAndKeyboard)
{
    Click({120, 40});
    EXPECT_EQ(clicks, 1);
    window->requestActivate();
    Type(Qt::Key_Tab);
    Type(Qt::Key_Return);
    Type(Qt::Key_Space);
    EXPECT_EQ(clicks, 3);
    collectButton.SetInteractable(false);
    Click({120, 40});
    EXPECT_EQ(clicks, 3);
}

TEST_F(Controls, RejectedClickDoesNotChangeTheToggle)
{
    Click({40, 100});
    EXPECT_TRUE(toggle.IsOn());
    toggle.MayChange = [](bool) { return false; };
    Click({40, 100});
    EXPECT_TRUE(toggle.IsOn());
}

TEST_F(Controls, SliderMovesToTheClickedPosition)
{
    Click({20 + 14 + 200 * 0.7, 162});
    EXPECT_EQ(slider.Value(), 7);
}

TEST_F(Controls, DropDownSelectsTheClickedEntry)
{
    Click({100, 222});
    EXPECT_TRUE(dropDown.IsOpen());
    Click({100, 250 + 44 * 2 + 22}); // a locked entry
    EXPECT_EQ(dropDown.Selected(), 0);
    Click({100, 250 + 44 + 22});
    EXPECT_EQ(dropDown.Selected(), 1);
    EXPECT_FALSE(dropDown.IsOpen());
    Click({100, 222});
    Click({900, 600});
    EXPECT_FALSE(dropDown.IsOpen());
}

TEST_F(Controls, LongDropDownShowsTheEntriesBeforeTheSelectedOne)
{
    for (int i = 0; i < 20; ++i)
        dropDown.Add(std::to_string(i), "More");
    dropDown.Select(1);
    Click({100, 222});
    Click({100, 250 + 22});
    EXPECT_EQ(dropDown.Selected(), 0);
}

TEST_F(Controls, LongDropDownScrollsToTheSelectedEntry)
{
    for (int i = 0; i < 20; ++i)
        dropDown.Add(std::to_string(i), "More");
    dropDown.Select(22);
    Click({100, 222});
    Click({100, 720 - 11 - 44 - 22}); // the last entry but one
    EXPECT_EQ(dropDown.Selected(), 21);
}

TEST_F(Controls, KeyboardSelectsAnEntryWhenNoneIsSelected)
{
    dropDown.Select(-1);
    dropDown[0].SetInteractable(false);
    window->requestActivate();
    for (int stop = 0; stop < 4; ++stop) // after the button, the toggle and the slider
        Type(Qt::Key_Tab);
    Type(Qt::Key_Return);
    ASSERT_TRUE(dropDown.IsOpen());
    Type(Qt::Key_Return);
    EXPECT_EQ(dropDown.Selected(), 1);
}

TEST_F(Controls, TextFieldAcceptsTypedTextUpToItsLimit)
{
    field.SetLimit(2);
    window->requestActivate();
    Click({400, 40});
    EXPECT_TRUE(field.IsFocused());
    for (const QString letter : {"h", "i", "!"})
        Type(Qt::Key_A, letter);
    EXPECT_EQ(field.Text(), "hi");
}

TEST_F(Controls, TypingReplacesACorrectedAmount)
{
    amount.Setup(AmountPicker::InventoryRules, {.Max = 500}, 7);
    window->requestActivate();
    Click(amount.field.Bounds().center());
    Type(Qt::Key_End);
    Type(Qt::Key_Backspace);
    EXPECT_EQ(amount.field.Text(), "1");
    for (const QString digit : {"2", "5"})
        Type(Qt::Key_A, digit);
    EXPECT_EQ(amount.Amount(), 25);
    for (const QString digit : {"0", "0", "3"})
        Type(Qt::Key_A, digit);
    EXPECT_EQ(amount.Amount(), 500) << "the typed 25003 is limited to the maximum";
}

TEST_F(Controls, EveryPartOfTheAmountPickerChangesTheAmount)
{
    amount.Setup(AmountPicker::InventoryRules, {.Max = 3});
    window->requestActivate();
    Click(amount.slider.Bounds().center());
    EXPECT_EQ(amount.Amount(), 2);
    Click(amount.minus.Bounds().center());
    EXPECT_EQ(amount.Amount(), 1);
    Click(amount.plus.Bounds().center());
    EXPECT_EQ(amount.Amount(), 2);
    Click(amount.maximum.Bounds().center());
    EXPECT_EQ(amount.Amount(), 3);

    Click(amount.field.Bounds().center());
    Type(Qt::Key_Backtab); // the plus button
    Type(Qt::Key_Backtab);
    for (const auto &[key, pieces] : {std::pair{Qt::Key_Left, 2}, {Qt::Key_Left, 1}, {Qt::Key_Right, 2}}) {
        Type(key);
        EXPECT_EQ(amount.Amount(), pieces);
    }
}

TEST_F(Controls, WidgetAnimatesTheItemThatDrawsIt)
{
    auto *stage = window->rootObject()->childItems().first();
    auto *button = stage->childItems().first();
    collectButton.SetAlpha(0.5);
    collectButton.SetOffset({0, -10});
    EXPECT_EQ(button->opacity(), 0.5);
    EXPECT_EQ(button->mapToItem(stage, {0, 0}), QPointF(20, 10));
    collectButton.SetScale(0);
    collectButton.SetScale(1, 60); // takes a minute, so it has hardly begun
    EXPECT_LT(button->scale(), 0.1);
}

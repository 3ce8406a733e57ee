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
    Widget press;
    Toggle toggle;
    Slider slider;
    DropDown choice;
    TextField field;
    AmountPicker amount;
    int presses = 0;
    std::unique_ptr<QQuickView> window;

    void SetUp() override
    {
        press.SetText("Collect");
        subscription = press.OnClick.Subscribe([this] { ++presses; });
        slider.SetRange(0, 10, true);
        choice.Add("all", "All items");
        choice.Add("weapons", "Weapons");
        choice.Add("relics", "Relics").SetInteractable(false);
        choice.Select(0);
        QVariantMap widgets;
        for (const auto &[name, widget] :
             std::initializer_list<std::pair<QString, Widget *>>{{"press", &press},
                                                                 {"toggle", &toggle},
                                                                 {"slider", &slider},
                                                                 {"choice", &choice},
                                                                 {"field", &field},
                                                                 {"amount", &amount}})
            widgets[name] = QVariant::fromValue<QObject *>(widget);
        window = ShowView(Project::Url("tests/ui/Controls.qml"), widgets, {2560, 1440});
    }

    void Click(QPointF place, Qt::MouseButton button = Qt::LeftButton)
    {
        Mouse(QEvent::MouseMove, place, Qt::NoButton);
        Mouse(QEvent::MouseButtonPress, place, button);
        Mouse(QEvent::MouseButtonRelease, place, button);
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
    void Mouse(QEvent::Type type, QPointF place, Qt::MouseButton button)
    {
        const auto down = type == QEvent::MouseButtonPress ? button : Qt::NoButton;
        QMouseEvent event(type, place * 2, window->mapToGlobal(place * 2), button, down, Qt::NoModifier);
        QCoreApplication::sendEvent(window.get(), &event);
    }

    Subscription subscription;
};
} // namespace

TEST_F(Controls, AButtonIsPressedByMouseAndKeyboardOnce)
{
    Click({120, 40});
    EXPECT_EQ(presses, 1);
    window->requestActivate();
    Type(Qt::Key_Tab);
    Type(Qt::Key_Return);
    Type(Qt::Key_Space);
    EXPECT_EQ(presses, 3);
    press.SetInteractable(false);
    Click({120, 40});
    EXPECT_EQ(presses, 3);
}

TEST_F(Controls, ARefusedPressLeavesTheToggleAsItWas)
{
    Click({40, 100});
    EXPECT_TRUE(toggle.IsOn());
    toggle.MayTurn = [](bool) { return false; };
    Click({40, 100});
    EXPECT_TRUE(toggle.IsOn());
}

TEST_F(Controls, ASliderGoesWhereItIsPressed)
{
    Click({20 + 14 + 200 * 0.7, 162});
    EXPECT_EQ(slider.Value(), 7);
}

TEST_F(Controls, ADropDownOpensAndTakesAnEntry)
{
    Click({100, 222});
    EXPECT_TRUE(choice.IsOpen());
    Click({100, 250 + 44 * 2 + 22}); // a locked entry
    EXPECT_EQ(choice.Selected(), 0);
    Click({100, 250 + 44 + 22});
    EXPECT_EQ(choice.Selected(), 1);
    EXPECT_FALSE(choice.IsOpen());
    Click({100, 222});
    Click({900, 600});
    EXPECT_FALSE(choice.IsOpen());
}

TEST_F(Controls, ALongDropDownShowsWhatComesBeforeTheSelectedEntry)
{
    for (int i = 0; i < 20; ++i)
        choice.Add(std::to_string(i), "More");
    choice.Select(1);
    Click({100, 222});
    Click({100, 250 + 22});
    EXPECT_EQ(choice.Selected(), 0);
}

TEST_F(Controls, TheKeyboardChoosesAlsoWhereNothingIsSelectedYet)
{
    choice.Select(-1);
    choice[0].SetInteractable(false);
    window->requestActivate();
    for (int stop = 0; stop < 4; ++stop) // after the button, the toggle and the slider
        Type(Qt::Key_Tab);
    Type(Qt::Key_Return);
    ASSERT_TRUE(choice.IsOpen());
    Type(Qt::Key_Return);
    EXPECT_EQ(choice.Selected(), 1);
}

TEST_F(Controls, AFieldTakesWhatIsTyped)
{
    field.SetLimit(2);
    window->requestActivate();
    Click({400, 40});
    EXPECT_TRUE(field.IsFocused());
    for (const QString letter : {"h", "i", "!"})
        Type(Qt::Key_A, letter);
    EXPECT_EQ(field.Text(), "hi");
}

TEST_F(Controls, WhatIsTypedReplacesAnAmountThatThePickerPutThere)
{
    amount.Setup(AmountPicker::OwnStack, {.Max = 500}, 7);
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
    EXPECT_EQ(amount.Amount(), 500) << "all that there is, and not the 3 alone";
}

TEST_F(Controls, AnAmountIsSetByEachOfItsParts)
{
    amount.Setup(AmountPicker::OwnStack, {.Max = 3});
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

TEST_F(Controls, AWidgetMovesWhatDrawsIt)
{
    auto *stage = window->rootObject()->childItems().first();
    auto *button = stage->childItems().first();
    press.SetAlpha(0.5);
    press.SetOffset({0, -10});
    EXPECT_EQ(button->opacity(), 0.5);
    EXPECT_EQ(button->mapToItem(stage, {0, 0}), QPointF(20, 10));
    press.SetScale(0);
    press.SetScale(1, 60); // takes a minute, so it has hardly begun
    EXPECT_LT(button->scale(), 0.1);
}

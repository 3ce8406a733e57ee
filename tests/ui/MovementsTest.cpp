#include <gtest/gtest.h>

#include <QPointingDevice>
#include <QQuickItem>
#include <QTest>

#include "tests/Picture.h"
#include "tests/Project.h"
#include "tests/SteppedAnimations.h"
#include "ui/widgets/ScrollRect.h"

namespace
{
struct AnimationsTest : testing::Test {
    SteppedAnimations animations;
    ScrollRect scroll;
    std::unique_ptr<QQuickView> window = ShowView(Project::Url("tests/ui/Movements.qml"),
                                                  {{"scroll", QVariant::fromValue<QObject *>(&scroll)}});

    QQuickItem &Item(const char *name) const { return *window->rootObject()->findChild<QQuickItem *>(name); }
    double Top(const char *name) const { return Item(name).mapToScene({0, 0}).y(); }
    void MovePointer(QPoint position)
    {
        QTest::mouseMove(window.get(), position);
        AdvanceTime(0.3);
    }
};
} // namespace

TEST_F(AnimationsTest, DisabledButtonReturnsToItsPositionAndSize)
{
    MovePointer({130, 120});
    EXPECT_EQ(Top("raised"), 90);
    Item("raised").setEnabled(false);
    MovePointer({330, 120});
    EXPECT_EQ(Top("raised"), 100);
    EXPECT_EQ(Item("scaled").scale(), 1.25);
    Item("scaled").setEnabled(false);
    AdvanceTime(0.3);
    EXPECT_EQ(Item("scaled").scale(), 1);
}

TEST_F(AnimationsTest, FloatingItemStaysNearItsPosition)
{
    double farthest = 0;
    for (int frame = 0; frame < 60; ++frame) {
        AdvanceTime(0.05);
        farthest = std::max(farthest, std::abs(Top("floating") - 300));
    }
    EXPECT_NEAR(farthest, 3, 0.5);
}

TEST_F(AnimationsTest, EachWheelStepScrollsTheSameDistance)
{
    const auto scrollOneStep = [&] {
        const QPoint position(700, 150);
        QWheelEvent notch(position, window->mapToGlobal(position), {}, {0, -120}, Qt::NoButton,
                          Qt::NoModifier, Qt::NoScrollPhase, false);
        QCoreApplication::sendEvent(window.get(), &notch);
    };
    scrollOneStep();
    AdvanceTime(1);
    EXPECT_EQ(scroll.Position().y(), 72);
    scrollOneStep();
    scrollOneStep();
    AdvanceTime(1);
    EXPECT_EQ(scroll.Position().y(), 3 * 72);
}

TEST_F(AnimationsTest, TouchpadScrollsInProportionToItsMovement)
{
    const QPointingDevice touchpad("touchpad", 1, QInputDevice::DeviceType::TouchPad,
                                   QPointingDevice::PointerType::Finger, QInputDevice::Capability::Scroll, 2,
                                   3);
    const QPoint position(700, 150);
    for (quint64 i = 0; i < 20; ++i) {
        QWheelEvent part(position, window->mapToGlobal(position), {}, {0, -16}, Qt::NoButton, Qt::NoModifier,
                         Qt::NoScrollPhase, false, Qt::MouseEventNotSynthesized, &touchpad);
        part.setTimestamp(1000 + 10 * i);
        QCoreApplication::sendEvent(window.get(), &part);
        AdvanceTime(0.01);
    }
    AdvanceTime(1);
    EXPECT_NEAR(scroll.Position().y(), 192, 0.001);
}

TEST_F(AnimationsTest, EndlessAnimationsStopWhileHidden)
{
    AdvanceTime(1);
    EXPECT_TRUE(animations.isRunning());
    Item("endless").setVisible(false);
    AdvanceTime(0.2);
    EXPECT_FALSE(animations.isRunning());
}

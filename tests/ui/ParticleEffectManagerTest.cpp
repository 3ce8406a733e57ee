#include "ui/motion/ParticleEffectManager.h"

#include <gtest/gtest.h>

#include "tests/Picture.h"
#include "tests/SteppedAnimations.h"

namespace
{
struct ParticleEffectManagerTest : testing::Test {
    ParticleEffectManager particles{nullptr};

    ParticleEffectManagerTest() { particles.SetActive(true); }
};
} // namespace

TEST_F(ParticleEffectManagerTest, CallsTheCallbackAfterTheDuration)
{
    const auto &heal = particles.Effect(ParticleEffectType::Heal);
    bool finished = false;
    particles.PlayEffect(ParticleEffectType::Heal, [&] { finished = true; });
    EXPECT_EQ(heal.Position(), QPointF());
    Clock::Step(heal.Duration - 0.01);
    EXPECT_FALSE(finished);
    Clock::Step(0.02);
    EXPECT_TRUE(finished);
    EXPECT_THROW(particles.PlayEffect(ParticleEffectType::Snow), std::out_of_range);
}

TEST_F(ParticleEffectManagerTest, StopsAfterTheGivenTimeEvenIfPlayedAgain)
{
    const auto &sleep = particles.Effect(ParticleEffectType::Sleeping);
    particles.PlayEffectForDuration(ParticleEffectType::Sleeping, 2);
    Clock::Step(1.5);
    particles.PlayEffect(ParticleEffectType::Sleeping, {}, {30, 40});
    EXPECT_TRUE(sleep.IsActive());
    EXPECT_EQ(sleep.Position(), QPointF(30, 40));
    Clock::Step(0.51);
    EXPECT_FALSE(sleep.IsActive());
}

TEST_F(ParticleEffectManagerTest, DrawsEffectsRelativeToTheWindowCentreAndRemovesThem)
{
    const SteppedAnimations animations;
    const auto window = ShowView(particles.View(), {{"viewModel", QVariant::fromValue(&particles)}});
    const auto empty = window->grabWindow();
    particles.PlayEffect(ParticleEffectType::Heal, {}, {-400, 0});
    particles.PlayEffect(ParticleEffectType::MagicEnchant);
    particles.PlayEffectForDuration(ParticleEffectType::Sleeping, 2, {400, 0});
    for (int frame = 0; frame < 18; ++frame) {
        AdvanceTime(0.05);
        window->grabWindow();
    }
    const auto picture = TakePicture("particles", *window);
    for (const int middle : {240, 640, 1040})
        EXPECT_NE(picture.copy(middle - 100, 260, 200, 200), empty.copy(middle - 100, 260, 200, 200))
            << middle;
    AdvanceTime(3);
    EXPECT_EQ(window->grabWindow(), empty);
}

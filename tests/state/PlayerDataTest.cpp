#include <gtest/gtest.h>

#include "tests/state/SignedInPlayer.h"

TEST(PlayerDataTest, AnswersTheRulesWhileHeIsInTheGame)
{
    auto sample = SamplePlayer({{1, 30}, {19, 500}});
    sample.SetLevel(Skill::Mining, 12);
    sample.Equipment.ItemIds = {11};
    sample.Upgrades.Add(UpgradeType::upgrade_toolbelt, 1);
    {
        SignedInPlayer game(sample);
        const auto &facts = PlayerFacts::Local();
        EXPECT_EQ(facts.GetLevel(Skill::Mining), 12);
        EXPECT_EQ(facts.GetItemAmount(1), 30);
        EXPECT_EQ(facts.GetItemAmount(19), 500);
        EXPECT_TRUE(facts.ItemIsEquipped(11, false));
        EXPECT_EQ(facts.GetOwnedTiers(UpgradeType::upgrade_toolbelt), 2);
        EXPECT_EQ(PlayerData::Instance().Username, "Ann");
        EXPECT_TRUE(PlayerData::LoginDataInitialized);
    }
    EXPECT_EQ(PlayerFacts::Local().GetItemAmount(1), 0);
    EXPECT_FALSE(PlayerData::LoginDataInitialized);
    EXPECT_THROW(PlayerData::Instance(), std::logic_error);
}

#include <gtest/gtest.h>

#include "data/pets/PetDatabase.h"
#include "data/pets/PetExperiences.h"
#include "data/pets/PetTasks.h"
#include "data/settings/SettingsDatabase.h"
#include "data/skilling/SkillManager.h"
#include "server/SampleData.h"
#include "tests/data/TestPlayer.h"

namespace
{
enum : int { Mole = 749, Magpie = 756, Finch = 763, SecondFinch = 775, Hound = 768 };

class PetRulesTest : public testing::Test
{
protected:
    PetRulesTest() { SampleData::Load(); }

    static std::vector<std::string> NamesOfTasks(Skill petSkill)
    {
        std::vector<std::string> names;
        for (const auto *task : PetTasks::GetTasks(petSkill))
            names.push_back(task->Name);
        return names;
    }

    TestPlayer player;
    PetExperiences pets;
};
} // namespace

TEST_F(PetRulesTest, ListsTheTasksOfAPet)
{
    using Names = std::vector<std::string>;
    EXPECT_EQ(NamesOfTasks(Skill::Woodcutting), (Names{"spruce", "spruce_grove", "ironoak"}))
        << "one is disabled";
    EXPECT_EQ(NamesOfTasks(Skill::Enchanting).size(), 3u) << "although they take the player no time";
    const auto smithing = NamesOfTasks(Skill::Smithing);
    EXPECT_EQ(std::ranges::count(smithing, "bronze_bar"), 0) << "smelting is not for pets";
    EXPECT_EQ(std::ranges::count(smithing, "tide_ring"), 0) << "done at once";
    for (const auto skill : {Skill::None, Skill::Magic, Skill::Health})
        EXPECT_EQ(NamesOfTasks(skill), Names());
}

TEST_F(PetRulesTest, EveryPetWithTasksHasOneWithoutRequirements)
{
    for (const auto &[skill, itemId] : PetDatabase::PetItemIds) {
        const auto tasks = PetTasks::GetTasks(skill);
        EXPECT_EQ(SkillManager::IsCombatSkill(skill),
                  std::ranges::none_of(tasks,
                                       [](const JobTask *task) {
                                           return task->LevelRequirement <= 1 &&
                                                  PetTasks::GetCycleTimeMs(*task) > 0;
                                       }))
            << EnumName(skill);
        for (const auto *task : tasks)
            EXPECT_EQ(task->Skill, skill) << task->Name;
    }
}

TEST_F(PetRulesTest, CalculatesTimeExperienceAndCostsOfACycle)
{
    JobTask task{.BaseTime = 4000, .ExpReward = 40, .Costs = {{4, 1}, {19, 10}}};
    EXPECT_EQ(PetTasks::GetCycleTimeMs(task), 12000);
    EXPECT_EQ(PetTasks::GetExperience(task), 40);
    EXPECT_EQ(PetTasks::GetPlayerExperienceShare(40, task), 8);
    EXPECT_EQ(PetTasks::GetPlayerExperienceShare(0.9f, task), 0);
    ASSERT_EQ(PetTasks::GetCosts(task).size(), 1u) << "no gold";
    task.CustomPetTimeMs = 9000;
    task.CustomPetExpReward = 30;
    task.Costs.clear();
    EXPECT_EQ(PetTasks::GetCycleTimeMs(task), 9000);
    EXPECT_EQ(PetTasks::GetExperience(task), 30);
    EXPECT_EQ(PetTasks::GetPlayerExperienceShare(30, task), 3);
}

TEST_F(PetRulesTest, EquippedPetGetsAShareOfCombatExperience)
{
    const std::tuple<int, Skill, float, Skill> cases[] = {
        {Hound, Skill::Strength, 100, Skill::Health}, {Hound, Skill::Rigour, 1, Skill::Health},
        {Hound, Skill::Defence, 0.9f, Skill::None},   {Hound, Skill::Health, 100, Skill::None},
        {Hound, Skill::Mining, 100, Skill::None},     {Finch, Skill::Strength, 100, Skill::None},
        {Finch, Skill::Archery, 100, Skill::Archery}, {Mole, Skill::Strength, 100, Skill::None},
        {0, Skill::Strength, 100, Skill::None}};
    for (const auto &[worn, skill, gain, learner] : cases) {
        player.Equipped = {11, worn};
        pets = {};
        EXPECT_EQ(pets.AddShareOfGain(skill, gain, player), learner) << worn << ' ' << EnumName(skill);
        EXPECT_DOUBLE_EQ(pets.Of(learner), learner == Skill::None ? 0 : gain * 0.05);
    }
}

TEST_F(PetRulesTest, AddsSmallGainsToLargeTotalsPrecisely)
{
    pets.Add(Skill::Health, 19'661'516);
    player.Equipped = {Hound};
    for (int i = 0; i < 10; ++i)
        pets.AddShareOfGain(Skill::Strength, 4, player);
    EXPECT_NEAR(pets.Of(Skill::Health), 19'661'518, 0.001);
    EXPECT_EQ(pets.GetLevelOfEquippedPet(player), 105);
    player.Equipped = {};
    EXPECT_EQ(pets.GetLevelOfEquippedPet(player), 1);
}

TEST_F(PetRulesTest, FindsOwnedPets)
{
    EXPECT_FALSE(PetDatabase::PetOfSkillTypeIsOwned(Skill::Mining, player));
    player.Items = {{Mole, 1}, {SecondFinch, 1}};
    player.Equipped = {Magpie};
    for (const auto skill : {Skill::Mining, Skill::Archery, Skill::Plundering})
        EXPECT_TRUE(PetDatabase::PetOfSkillTypeIsOwned(skill, player)) << EnumName(skill);
    for (const auto skill : {Skill::None, Skill::Smithing, Skill::Health, Skill::Strength})
        EXPECT_FALSE(PetDatabase::PetOfSkillTypeIsOwned(skill, player)) << EnumName(skill);
}

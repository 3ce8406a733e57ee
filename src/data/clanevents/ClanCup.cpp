/*
 * Derives the names of clan cup objectives from enums and contains the rules for the weekly reset
 * and the credits. A skilling objective is named after its task type, a combat objective after its
 * boss plus a suffix for what is measured. `GetCategoryNameFromCombatObjective` reverses this
 * naming and produces the lower-case form that `IsRaid` expects. Rewards come from the shared
 * settings as a list, from which `GetCreditsForRank` picks one.
 */
#include "data/clanevents/ClanCup.h"

#include <algorithm>
#include <cctype>

#include "base/Utf8.h"
#include "data/settings/SettingsDatabase.h"

ENUM_MEMBERS(ObjectiveType, Unknown, Skilling, CombatKills, CombatSpeed)

namespace
{
bool IsSpace(char character)
{
    // `std::isspace` is undefined for negative values other than `EOF`, which bytes of non-ASCII
    // text can be where `char` is signed.
    return std::isspace(static_cast<unsigned char>(character)) != 0;
}

std::string RemoveAll(std::string text, std::string_view word)
{
    // Each search starts at the beginning again, so a word that is formed by a removal disappears
    // as well. The word must not be empty, because it would be found forever.
    for (size_t position; (position = text.find(word)) != text.npos;)
        text.erase(position, word.size());
    return text;
}

std::string Trimmed(std::string text)
{
    while (!text.empty() && IsSpace(text.back()))
        text.pop_back();
    const auto first = std::ranges::find_if_not(text, IsSpace);
    return {first, text.end()};
}

std::vector<std::string> SkillingObjectives()
{
    std::vector<std::string> objectives;
    // Going through the enum makes each new task type an objective automatically, unless it is
    // excluded here.
    for (const auto &[name, value] : MembersOf<TaskType>().All())
        if (const auto type = TaskType(value);
            type != TaskType::None && type != TaskType::Combat && type != TaskType::Exterminating)
            objectives.emplace_back(name);
    return objectives;
}

std::vector<std::string> CombatObjectives(ObjectiveType type)
{
    std::vector<std::string> objectives;
    for (const auto &[name, value] : MembersOf<PvmStatType>().All())
        if (const auto boss = PvmStatType(value); boss != PvmStatType::None)
            objectives.push_back(ClanCup::ObjectiveFor(boss, type));
    return objectives;
}
} // namespace

const std::vector<std::string> &ClanCup::ObjectivesOf(ObjectiveType type)
{
    // The lists are built once, at the first call, so the returned references stay valid.
    static const auto skilling = SkillingObjectives();
    static const auto kills = CombatObjectives(ObjectiveType::CombatKills);
    static const auto speed = CombatObjectives(ObjectiveType::CombatSpeed);
    // `Unknown` also ends up with the skilling list.
    return type == ObjectiveType::CombatKills ? kills : type == ObjectiveType::CombatSpeed ? speed : skilling;
}

std::string ClanCup::ObjectiveFor(PvmStatType boss, ObjectiveType type)
{
    const bool isRaid = boss == PvmStatType::ReckoningOfTheGods || boss == PvmStatType::GuardiansOfTheCitadel;
    // Speed is tested first, so raids differ from bosses only in the counting objective:
    // `ReckoningOfTheGodsCompletions`, but `ReckoningOfTheGodsSpeed`.
    const char *suffix = type == ObjectiveType::CombatSpeed ? "Speed" : isRaid ? "Completions" : "Kills";
    return EnumName(boss) + suffix;
}

std::string ClanCup::GetCategoryNameFromCombatObjective(std::string_view objective)
{
    // The suffixes are removed wherever they occur, not just at the end, so a boss name must not
    // contain one of these words.
    const auto words =
        Trimmed(RemoveAll(RemoveAll(RemoveAll(std::string(objective), "Kills"), "Speed"), "Completions"));
    std::string name;
    for (const char character : words) {
        // `MalignantSpider` becomes `Malignant_Spider` before the change to lower case. The first
        // letter and letters after a space get no underscore.
        if (!name.empty() && std::isupper(static_cast<unsigned char>(character)) && !IsSpace(name.back()))
            name += '_';
        name += character;
    }
    return Utf8::Lowercase(name);
}

bool ClanCup::IsRaid(std::string_view categoryName)
{
    return categoryName.find("reckoning") != categoryName.npos ||
           categoryName.find("citadel") != categoryName.npos;
}

DateTime ClanCup::GetNextWeeklyReset(DateTime now)
{
    // Weekday subtraction wraps around and gives 0 to 6 days: 0 on a Sunday, 1 on a Saturday, 6 on
    // a Monday.
    const std::chrono::days untilSunday = std::chrono::Sunday - now.Weekday();
    const auto end = now.Date() + untilSunday + std::chrono::hours(16);
    // On a Sunday before 16:00, the reset is on the same day. At exactly 16:00, the next one is
    // already a week away.
    return now < end ? end : end + std::chrono::weeks(1);
}

const std::vector<int> &ClanCup::GetCreditRewards(GameMode mode)
{
    const auto &settings = SettingsDatabase::SharedSettings();
    return mode == GameMode::Ironman ? settings.ClanCupCreditRewardsIronman : settings.ClanCupCreditRewards;
}

int ClanCup::GetCreditsForRank(int rank, const std::vector<int> &rewards)
{
    // With rewards of 50 and 30, rank 2 gives 30 and rank 3 gives 0. The lower bound also keeps
    // rank 0 from wrapping around to a huge index.
    return rank >= 1 && rank <= std::ssize(rewards) ? rewards[size_t(rank) - 1] : 0;
}

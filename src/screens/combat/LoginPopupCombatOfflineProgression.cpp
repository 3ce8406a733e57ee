#include "screens/combat/LoginPopupCombatOfflineProgression.h"

#include "base/ClockDigits.h"
#include "base/NumberFormat.h"
#include "data/skilling/SkillManager.h"
#include "data/skilling/TaskDatabase.h"
#include "engine/LocalizationManager.h"
#include "messages/AccountMessages.h"
#include "state/player/Constants.h"
#include "state/player/PlayerData.h"
#include "state/skilling/IdleReason.h"
#include "ui/text/Markup.h"

using LocalizationManager::GetLocalizedValue;
using NumberFormat::Grouped;

namespace
{
constexpr size_t MaxSkills = 4;

std::string Join(const std::vector<std::string> &parts)
{
    std::string text;
    for (const auto &part : parts)
        text += (text.empty() ? "" : " | ") + part;
    return text;
}

int OfflineSeconds(const LoginDataMessage &data)
{
    const auto &fight = *data.CombatOfflineProgress;
    return fight.PlayerDied ? int(fight.TimeOfDeathMilliseconds / 1000) : data.OfflineHours * 3600;
}

std::string DescribeOfflineTime(const LoginDataMessage &data)
{
    const auto &fight = *data.CombatOfflineProgress;
    const auto *monster = TaskDatabase::FindTask(TaskType::Combat, fight.TaskId);
    if (monster && fight.CombatEnded && !fight.PlayerDied) // the fight ended because the player was offline
        return IdleReason::DescribeInterruptedActivity(monster->Name);
    const int limit = Constants::GetOfflineProgressLimit();
    const auto limitText =
        GetLocalizedValue("offline_duration_low", std::to_string(data.OfflineHours), std::to_string(limit));
    if (OfflineSeconds(data) < 3600 || data.OfflineHours == LoginDataMessage::MaxOfflineHours)
        return limitText;
    const auto text =
        GetLocalizedValue("combat_offline_progress_duration", std::to_string(data.OfflineHours));
    return fight.PlayerDied || data.OfflineHours <= limit ? text : text + ' ' + limitText;
}

std::string DescribeKills(const OrderedMap<int, int> &kills)
{
    std::vector<std::string> parts;
    for (const auto &[taskId, count] : kills)
        if (const auto *monster = TaskDatabase::FindTask(TaskType::Combat, taskId))
            parts.push_back(GetLocalizedValue(monster->Name) + LocalizationManager::Colon() + Grouped(count));
    return GetLocalizedValue("offline_progress_kills", Join(parts));
}

std::string DescribeExperience(const CombatOfflineProgressNetwork &fight)
{
    std::vector<std::string> parts;
    for (const auto &[skill, amount] : fight.ExperiencesReceived) {
        auto part =
            SkillManager::GetLocalizedName(Skill(skill)) + LocalizationManager::Colon() + Grouped(amount);
        if (Skill(skill) == Skill::Exterminating)
            part += " (" + Grouped(fight.ExterminatingPointsReceived) + " " +
                    LocalizationManager::GetLocalizedWord("points") + ")";
        parts.push_back(part);
    }
    return GetLocalizedValue("experience_received_multiple", Join(parts));
}

std::string DescribeFood(const OrderedMap<int, int> &eaten)
{
    auto text = GetLocalizedValue("combat_offline_progress_food_consumed");
    bool first = true;
    for (const auto &[food, amount] : ToKnownStacks(eaten))
        text += (std::exchange(first, false) ? " " : ", ") + Grouped(amount) + " × " +
                ItemDatabase::GetItem(food).GetLocalizedName(false);
    return text;
}
} // namespace

LoginPopupCombatOfflineProgression::LoginPopupCombatOfflineProgression()
{
    OnlyInforms = true;
    // Keeps the popup open when the game opens the first page after signing in.
    HidePopupOnTabChange = false;
}

void LoginPopupCombatOfflineProgression::Setup(const LoginDataMessage &data, const LootBag &remainingLoot)
{
    const auto &fight = data.CombatOfflineProgress.value();
    welcome.SetText(GetLocalizedValue("welcome_back", data.Username));
    duration.SetMarkup(DescribeOfflineTime(data));
    timeOfDeath.SetVisible(fight.PlayerDied);
    timeOfDeath.SetText(
        GetLocalizedValue("combat_offline_progress_time_of_death", ClockDigits(OfflineSeconds(data))));
    kills.SetVisible(!fight.MonsterKillsByTaskId.IsEmpty());
    kills.SetText(DescribeKills(fight.MonsterKillsByTaskId));
    experience.SetVisible(!fight.ExperiencesReceived.IsEmpty());
    experience.SetText(DescribeExperience(fight));
    food.SetVisible(!fight.ConsumedFood.IsEmpty());
    food.SetText(DescribeFood(fight.ConsumedFood));
    auto received = ToKnownStacks(fight.ReceivedLoot);
    std::erase_if(received, [&](const ItemStack &stack) { return remainingLoot.AmountOf(stack.ItemId) > 0; });
    loot.Fill(received);
    unclaimedLoot.Fill(remainingLoot.Stacks());
    unclaimedLootReason.SetText(GetLocalizedValue(fight.PlayerDied
                                                      ? "combat_offline_progress_all_items_couldnt_be_looted"
                                                  : fight.CombatEnded ? "minigame_rewards_wait"
                                                                      : "loot_waits_for_room"));
    HandleExperienceAndGainedLevels(fight.LevelsReceived);
    skillingProgress.Setup(data.SkillingOfflineProgress);
    Show();
    pet.Setup(data.PetOfflineProgress);
}

void LoginPopupCombatOfflineProgression::HandleExperienceAndGainedLevels(
    const OrderedMap<std::uint8_t, int> &gained)
{
    std::vector<std::pair<Skill, int>> shown;
    for (const auto &[skill, count] : gained)
        if (shown.size() < MaxSkills)
            shown.emplace_back(Skill(skill), count);
    levels.Fill(shown, [](LoginPopupLevelsGainedEntry &row, const auto &entry) {
        const int level = PlayerData::Instance().Skills.GetLevel(entry.first);
        row.SetupLevels(entry.first, level - entry.second, level);
    });
    noLevelsGained.SetVisible(shown.empty());
}

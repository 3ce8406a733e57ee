#include "screens/clanevents/events/MinigameEndedPopup.h"

#include "data/clanevents/ClanEventRules.h"
#include "data/skilling/SkillManager.h"
#include "engine/LocalizationManager.h"
#include "state/player/PlayerData.h"

using LocalizationManager::GetLocalizedValue;

MinigameEndedPopup::MinigameEndedPopup()
{
    OnlyInforms = true;
    WhileActive(continueButton.OnClick, [this] { Hide(); });
}

void MinigameEndedPopup::Setup(const MinigameEndedMessage &message, const Minigame &minigame)
{
    const auto show = [](Widget &widget, std::string_view key, const auto &value) {
        if constexpr (std::is_integral_v<std::remove_cvref_t<decltype(value)>>)
            widget.SetText(GetLocalizedValue(key, std::to_string(value)));
        else
            widget.SetText(GetLocalizedValue(key, value));
    };
    DontHideFromOutsideScript = minigame.AutoRun;
    show(description, "minigame_finished_description",
         MinigameManager::MinutesUntil(message.NextMinigameStartTimeTicks));
    show(type, "minigame_type", SkillManager::GetLocalizedName(minigame.Skill));
    show(pointsReceived, "minigame_points_received", message.Progress);
    show(experienceGained, "experience_gained", message.GainedExperience);
    show(rewardPotentialUnlocked, "minigame_reward_potential_unlocked",
         int(ClanEventRules::CalculateRewardPercentage(float(message.Progress))));

    const auto items = message.ItemRewards.value_or(OrderedMap<int, int>());
    rewardsReceived.SetVisible(!items.IsEmpty());
    noRewards.SetVisible(message.ItemRewards && items.IsEmpty());
    noRewards.SetText(
        GetLocalizedValue(Inventory().IsFull() ? "minigame_rewards_wait" : "minigame_no_rewards"));
    rewards.Fill(items);
    Show();
}

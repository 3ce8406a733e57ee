#include "screens/skilling/MissedRewardsPanel.h"

#include "base/NumberFormat.h"
#include "state/party/MissedRewards.h"
#include "ui/text/Markup.h"

using Markup::Localized;

void MissedRewardsPanel::Refresh()
{
    const auto &rewards = MissedRewards::Instance();
    SetActive(!rewards.ActivityKey.empty());
    title.SetMarkup(Localized("profile_current_activity",
                              {Localized(rewards.ActivityKey), Localized(rewards.SourceKey)}));
    experience.SetVisible(rewards.Experience > 0);
    experience.SetMarkup(Localized("experience_gained", {NumberFormat::Grouped(rewards.Experience)}));
    items.Fill(ToKnownStacks(rewards.Items));
}

#include "screens/skilling/MissedRewardsPanel.h"

#include "base/NumberFormat.h"
#include "state/party/MissedRewards.h"
#include "ui/text/Markup.h"

using Markup::Localized;

void MissedRewardsPanel::Refresh()
{
    const auto &won = MissedRewards::Instance();
    SetActive(!won.Name.empty());
    title.SetMarkup(Localized("profile_current_activity", {Localized(won.Name), Localized(won.How)}));
    experience.SetVisible(won.Experience > 0);
    experience.SetMarkup(Localized("experience_gained", {NumberFormat::Grouped(won.Experience)}));
    items.Fill(ToKnownStacks(won.Items));
}

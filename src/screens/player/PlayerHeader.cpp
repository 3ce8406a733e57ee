#include "screens/player/PlayerHeader.h"

#include "base/NumberFormat.h"
#include "data/skilling/SkillManager.h"
#include "state/player/PlayerData.h"
#include "ui/text/Markup.h"

using NumberFormat::Grouped;

PlayerHeader::PlayerHeader(ViewModel *parent) : ViewModel(parent)
{
    // Subscribes to experience instead of levels, because the game reports no level-up for the highest level.
    KeepFresh([this] { Refresh(); }, PlayerData::OnLoginDataInitialized, PlayerData::OnHealthChanged,
              PlayerData::OnUsernameChanged, PlayerSkills::OnExperienceChanged);
}

void PlayerHeader::Refresh()
{
    const auto &player = PlayerData::Instance();
    name.SetText(player.Username);
    totalLevel.SetMarkup(
        Markup::Localized("current_total_level_with_max", {Grouped(player.Skills.GetTotalLevel()),
                                                           Grouped(SkillManager::GetMaxTotalLevel())}));
    health.SetText(Grouped(player.CurrentHealth()) + " / " + Grouped(player.MaxHealth()));
    health.SetValue(double(player.CurrentHealth()) / std::max(1, player.MaxHealth()));
}

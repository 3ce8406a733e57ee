#include "screens/raids/run/RaidMemberEntry.h"

#include "base/EnumKey.h"
#include "screens/raids/popups/RaidPlayerStatsPopup.h"
#include "state/raids/RunningRaid.h"
#include "ui/look/GraphicalAssets.h"
#include "ui/text/Markup.h"

namespace
{
std::string DescribeDamage(int dealt, int taken)
{
    const auto colour = [](std::string_view role, int amount) {
        return "<color=" + std::string(role) + '>' + std::to_string(amount) + "</color>";
    };
    return colour(GraphicalAssets::PositiveColourBright, dealt) + '/' +
           colour(GraphicalAssets::NegativeColourBright, taken);
}

bool ShowsDamage(const RunningRaid &raid)
{
    return !raid.IsCitadel() && raid.IsFighting();
}

std::string DescribeActivity(const RaidPlayer &player, const RunningRaid &raid)
{
    if (ShowsDamage(raid))
        return Markup::Localized("fighting") + " - " +
               DescribeDamage(player.DamageDealtCurrentNode, player.DamageTakenCurrentNode) + " (" +
               DescribeDamage(player.DamageDealt, player.DamageTaken) + ')';
    return Markup::Localized(player.Activity ? EnumKey(player.Activity->TaskType) : "idle");
}
} // namespace

RaidMemberEntry::RaidMemberEntry(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(button.OnClick, [this] { RaidPlayerStatsPopup::LoadAndOpen(username); });
}

void RaidMemberEntry::Setup(size_t index, const RaidPlayer &player, const RunningRaid &raid)
{
    username = player.Username;
    button.SetText(username);
    damageTooltip.SetVisible(ShowsDamage(raid));
    nameAndActivity.SetMarkup(std::to_string(index + 1) + ". " + Markup::Escape(username) + " - " +
                              DescribeActivity(player, raid));
}

/*
 * Fills one upgrade row, using the upgrade's enum name twice: as the last part of the icon path
 * and as the localization key.
 */
#include "screens/clan/ClanRecruitmentUpgradeEntry.h"

#include "ui/look/GraphicalAssets.h"
#include "ui/text/Markup.h"

void ClanRecruitmentUpgradeEntry::Setup(UpgradeType upgrade, bool isUnlocked)
{
    icon.SetIcon("UpgradeIcons/" + EnumName(upgrade));
    text.SetMarkup(Markup::Localized(EnumName(upgrade)));
    background.SetColor(isUnlocked ? GraphicalAssets::PositiveColour : GraphicalAssets::NegativeColour);
    background.SetIcon(isUnlocked ? "tick" : "cross");
}

#include "screens/player/UpgradeLock.h"

#include "base/Enum.h"
#include "state/player/UpgradeManager.h"
#include "ui/text/Markup.h"

void UpgradeLock::OnShown()
{
    if (UpgradeManager::Instance().IsUnlocked(upgradeType)) {
        SetActive(false);
        return;
    }
    const auto upgrade = EnumName(upgradeType);
    icon.SetIcon("UpgradeIcons/" + upgrade);
    text.SetMarkup(Markup::Localized("this_feature_requires_unlock", {Markup::Localized(upgrade)}));
}

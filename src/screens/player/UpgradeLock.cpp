#include "screens/player/UpgradeLock.h"

#include "base/Enum.h"
#include "state/player/UpgradeManager.h"
#include "ui/text/Markup.h"

UpgradeLock::UpgradeLock(Screen *above, UpgradeType upgradeType) : Screen(above), upgradeType(upgradeType)
{
    // The server may confirm the purchase when the player has come here already.
    WhileActive(UpgradeManager::OnUpgradePurchased, [this] { OnShown(); });
}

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

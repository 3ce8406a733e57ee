#include "screens/player/UpgradeLock.h"

#include "base/Enum.h"
#include "state/player/UpgradeManager.h"
#include "ui/text/Markup.h"

UpgradeLock::UpgradeLock(ViewModel *parent, UpgradeType upgradeType)
    : ViewModel(parent), upgradeType(upgradeType)
{
    // Also refreshes after a purchase, because the server may confirm it while the lock is visible.
    KeepFresh([this] { Refresh(); }, UpgradeManager::OnUpgradePurchased);
}

void UpgradeLock::Refresh()
{
    if (UpgradeManager::Instance().IsUnlocked(upgradeType)) {
        SetActive(false);
        return;
    }
    const auto upgrade = EnumName(upgradeType);
    icon.SetIcon("UpgradeIcons/" + upgrade);
    text.SetMarkup(Markup::Localized("this_feature_requires_unlock", {Markup::Localized(upgrade)}));
}

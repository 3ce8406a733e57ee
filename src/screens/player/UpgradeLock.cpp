#include "screens/player/UpgradeLock.h"

#include "base/Enum.h"
#include "engine/LocalizationManager.h"
#include "state/player/UpgradeManager.h"

using LocalizationManager::GetLocalizedValue;

void UpgradeLock::OnShown()
{
    if (UpgradeManager::Instance().IsUnlocked(upgradeType)) {
        SetActive(false);
        return;
    }
    const auto upgrade = EnumName(upgradeType);
    icon.SetIcon("UpgradeIcons/" + upgrade);
    text.SetMarkup(GetLocalizedValue("this_feature_requires_unlock", GetLocalizedValue(upgrade)));
}

#include "state/combat/EatingSettings.h"

#include "engine/Preferences.h"
#include "state/player/PlayerData.h"
#include "state/player/UpgradeManager.h"

using enum PlayerToggleableSetting;

namespace
{
constexpr auto ThresholdKey = "autoEatThreshold";
constexpr int UsualThreshold = 50;

PlayerToggleableSettings &Settings()
{
    return PlayerData::Instance().ToggleableSettings;
}
} // namespace

int EatingSettings::Threshold()
{
    const int kept = Settings().AutoEatPercentage;
    const int onThisDevice = Preferences::GetInt(ThresholdKey, -1);
    return std::min(kept > 0 ? kept : onThisDevice >= 0 ? onThisDevice : UsualThreshold, 100);
}

void EatingSettings::SetThreshold(int percentage)
{
    Settings().AutoEatPercentage = percentage;
    Preferences::SetInt(ThresholdKey, percentage);
}

void EatingSettings::Set(PlayerToggleableSetting way, bool on)
{
    if (on)
        Settings().SetSetting(way == AutoEat ? PickyEater : AutoEat, false);
    Settings().SetSetting(way, on);
}

void EatingSettings::SettleAtSignIn()
{
    if (Settings().GetSettingValue(AutoEat) && UsingPickyEater())
        Set(UpgradeManager::Instance().IsUnlocked(UpgradeType::upgrade_picky_eater) ? PickyEater : AutoEat,
            true);
}

std::uint8_t EatingSettings::GetEatPercentage()
{
    const bool eats = Settings().GetSettingValue(AutoEat) || UsingPickyEater();
    return eats ? std::uint8_t(Threshold()) : 0;
}

bool EatingSettings::UsingPickyEater()
{
    return Settings().GetSettingValue(PickyEater);
}

#include "state/combat/EatingSettings.h"

#include "engine/Preferences.h"
#include "state/player/PlayerData.h"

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

std::uint8_t EatingSettings::GetEatPercentage()
{
    const bool eats = Settings().GetSettingValue(PlayerToggleableSetting::AutoEat) || UsingPickyEater();
    return eats ? std::uint8_t(Threshold()) : 0;
}

bool EatingSettings::UsingPickyEater()
{
    return Settings().GetSettingValue(PlayerToggleableSetting::PickyEater);
}

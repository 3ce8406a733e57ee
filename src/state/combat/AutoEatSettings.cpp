#include "state/combat/AutoEatSettings.h"

#include "engine/Preferences.h"
#include "messages/CombatMessages.h"
#include "session/NetworkClient.h"
#include "state/player/PlayerData.h"
#include "state/player/UpgradeManager.h"

using enum PlayerToggleableSetting;

namespace
{
constexpr auto ThresholdKey = "autoEatThreshold";
constexpr int DefaultThreshold = 50;

PlayerToggleableSettings &Settings()
{
    return PlayerData::Instance().ToggleableSettings;
}

bool IsEnabled()
{
    return Settings().GetSettingValue(AutoEat) || AutoEatSettings::UsingPickyEater();
}
} // namespace

int AutoEatSettings::Threshold()
{
    const int percentage = Settings().AutoEatPercentage;
    return std::clamp(percentage > 0 ? percentage : Preferences::GetInt(ThresholdKey, DefaultThreshold), 0,
                      100);
}

void AutoEatSettings::SetThreshold(int percentage)
{
    Settings().AutoEatPercentage = percentage;
    Preferences::SetInt(ThresholdKey, percentage);
}

void AutoEatSettings::Set(PlayerToggleableSetting setting, bool on)
{
    if (on)
        Settings().SetSetting(setting == AutoEat ? PickyEater : AutoEat, false);
    Settings().SetSetting(setting, on);
}

void AutoEatSettings::ResolveConflictAtLogin()
{
    if (Settings().GetSettingValue(AutoEat) && UsingPickyEater())
        Set(UpgradeManager::Instance().IsUnlocked(UpgradeType::upgrade_picky_eater) ? PickyEater : AutoEat,
            true);
}

std::uint8_t AutoEatSettings::GetEatPercentage()
{
    return IsEnabled() ? std::uint8_t(Threshold()) : 0;
}

bool AutoEatSettings::UsingPickyEater()
{
    return Settings().GetSettingValue(PickyEater);
}

void AutoEatSettings::SendFoodSettings()
{
    NetworkClient::SendData(SetFoodSettingsGroupCombatMessage{.EatPercentage = GetEatPercentage(),
                                                              .UsingPickyEater = UsingPickyEater()});
}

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

/// The key of the preference that stores the player's choice until the server has received it.
std::string UnconfirmedThresholdKey(const std::string &username)
{
    return "autoEatThresholdOf/" + username;
}

PlayerToggleableSettings &Settings()
{
    return PlayerData::Instance().ToggleableSettings;
}

bool IsEnabled()
{
    return Settings().GetSettingValue(AutoEat) || AutoEatSettings::UsingPickyEater();
}

/// Stores the auto-eat threshold that the server uses now. If it is the one that the player has chosen,
/// deletes the unconfirmed threshold from the preferences.
void StoreServerThreshold(int percentage, bool autoEatIsOn)
{
    if (percentage <= 0 && !autoEatIsOn)
        return; // The request had no threshold, so the server keeps its old one.
    Settings().AutoEatPercentage = percentage;
    if (percentage == AutoEatSettings::Threshold())
        Preferences::DeleteKey(UnconfirmedThresholdKey(PlayerData::Instance().Username));
}
} // namespace

int AutoEatSettings::Threshold()
{
    // Uses the player's unconfirmed choice if there is one, otherwise the server's value, otherwise the last
    // value on this device.
    const int serverThreshold = Settings().AutoEatPercentage;
    const int fallbackThreshold =
        serverThreshold > 0 ? serverThreshold : Preferences::GetInt(ThresholdKey, DefaultThreshold);
    return std::clamp(
        Preferences::GetInt(UnconfirmedThresholdKey(PlayerData::Instance().Username), fallbackThreshold), 0,
        100);
}

void AutoEatSettings::SetThreshold(int percentage)
{
    Preferences::SetInt(ThresholdKey, percentage);
    Preferences::SetInt(UnconfirmedThresholdKey(PlayerData::Instance().Username), percentage);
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

void AutoEatSettings::OnConfirmed(const StartCombatMessage &request)
{
    const auto &settings = Settings();
    StoreServerThreshold(request.EatPercentage,
                         settings.GetValueOnServer(AutoEat) || settings.GetValueOnServer(PickyEater));
}

void AutoEatSettings::SendFoodSettings()
{
    NetworkClient::SendData(SetFoodSettingsGroupCombatMessage{.EatPercentage = GetEatPercentage(),
                                                              .UsingPickyEater = UsingPickyEater()});
    StoreServerThreshold(GetEatPercentage(), IsEnabled());
}

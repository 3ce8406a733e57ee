#include "state/combat/EatingSettings.h"

#include "engine/Preferences.h"
#include "messages/CombatMessages.h"
#include "session/NetworkClient.h"
#include "state/player/PlayerData.h"
#include "state/player/UpgradeManager.h"

using enum PlayerToggleableSetting;

namespace
{
constexpr auto ThresholdKey = "autoEatThreshold";
constexpr int UsualThreshold = 50;

/// What he has chosen here, until his server has heard of it.
std::string ChoiceKey(const std::string &username)
{
    return "autoEatThresholdOf/" + username;
}

PlayerToggleableSettings &Settings()
{
    return PlayerData::Instance().ToggleableSettings;
}

bool EatsByHimself()
{
    return Settings().GetSettingValue(AutoEat) || EatingSettings::UsingPickyEater();
}

/// As it does itself.
void KeepOnServer(int percentage, bool eatsByHimself)
{
    if (percentage <= 0 && !eatsByHimself)
        return; // it was only left out
    Settings().AutoEatPercentage = percentage;
    if (percentage == EatingSettings::Threshold())
        Preferences::DeleteKey(ChoiceKey(PlayerData::Instance().Username));
}
} // namespace

int EatingSettings::Threshold()
{
    // What was chosen here last may be another player's, who plays in another window.
    const int onServer = Settings().AutoEatPercentage;
    const int usual = onServer > 0 ? onServer : Preferences::GetInt(ThresholdKey, UsualThreshold);
    return std::clamp(Preferences::GetInt(ChoiceKey(PlayerData::Instance().Username), usual), 0, 100);
}

void EatingSettings::SetThreshold(int percentage)
{
    Preferences::SetInt(ThresholdKey, percentage);
    Preferences::SetInt(ChoiceKey(PlayerData::Instance().Username), percentage);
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
    return EatsByHimself() ? std::uint8_t(Threshold()) : 0;
}

bool EatingSettings::UsingPickyEater()
{
    return Settings().GetSettingValue(PickyEater);
}

void EatingSettings::OnRead(const StartCombatMessage &request)
{
    const auto &settings = Settings();
    KeepOnServer(request.EatPercentage,
                 settings.GetValueOnServer(AutoEat) || settings.GetValueOnServer(PickyEater));
}

void EatingSettings::SendFoodSettings()
{
    NetworkClient::SendData(SetFoodSettingsGroupCombatMessage{.EatPercentage = GetEatPercentage(),
                                                              .UsingPickyEater = UsingPickyEater()});
    KeepOnServer(GetEatPercentage(), EatsByHimself());
}

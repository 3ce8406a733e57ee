#include "screens/settings/SettingsPopupGeneralTab.h"

#include "data/settings/SettingsManager.h"
#include "engine/ScreenSleep.h"
#include "ui/look/GameBackgroundManager.h"
#include "ui/text/Markup.h"

SettingsPopupGeneralTab::SettingsPopupGeneralTab(ViewModel *parent)
    : ISettingsPopupTab(parent, SettingsTab::General)
{
    // Sets the sliders' ranges before subscribing to `OnMove`. `SetRange` may change a slider's value, which
    // would then be saved as the player's choice.
    fpsLock.SetRange(10, 240, true);
    brightness.SetRange(0, 255, true);

    WhileActive(fpsLock.OnMove, [this](double value) { OnFpsSliderValueChanged(value); });
    WhileActive(brightness.OnMove, [this](double value) { OnBrightnessSliderValueChanged(value); });
    WhileActive(screenSleepPrevention.OnTurnedOn, [this] { OnScreenSleepPreventionToggledOn(); });
    WhileActive(screenSleepPrevention.OnTurnedOff, [this] { OnScreenSleepPreventionToggledOff(); });
    WhileActive(LocalizationManager::OnLanguageSet, [this] { Setup(); });
}

void SettingsPopupGeneralTab::Setup()
{
    screenSleepPrevention.SetOn(SettingsManager::IsScreenSleepPreventionEnabled());
    ShowFpsTarget(SettingsManager::GetFPSTarget());
    fpsLock.SetValue(SettingsManager::GetFPSTarget());
    brightness.SetValue(SettingsManager::GetBrightnessPower());
}

void SettingsPopupGeneralTab::ShowFpsTarget(int fps)
{
    fpsLockText.SetMarkup(Markup::Localized("fps_target_descriptive", {fps}));
}

void SettingsPopupGeneralTab::OnFpsSliderValueChanged(double value)
{
    const int fps = int(value);
    ShowFpsTarget(fps);
    Clock::TargetFrameRate = fps;
    SettingsManager::SetFPSTarget(fps);
}

void SettingsPopupGeneralTab::OnBrightnessSliderValueChanged(double value)
{
    GameBackgroundManager::Instance().SetBrightness(float(value));
    SettingsManager::SetBrightnessPower(int(value));
}

void SettingsPopupGeneralTab::OnScreenSleepPreventionToggledOn()
{
    SettingsManager::SetScreenSleepPreventionEnabled(true);
    ScreenSleep::Prevent(true);
}

void SettingsPopupGeneralTab::OnScreenSleepPreventionToggledOff()
{
    SettingsManager::SetScreenSleepPreventionEnabled(false);
    ScreenSleep::Prevent(false);
}

/*
 * Connects the controls for frame rate, brightness, screen sleep and window size to the game.
 * `Setup` copies the saved values into the controls, and in the other direction each handler
 * applies the player's change and saves it through `SettingsManager`. There is no confirm step in
 * between. Resetting the window size is the exception, as it saves nothing here.
 */
#include "screens/settings/SettingsPopupGeneralTab.h"

#include <QQuickItem>
#include <QQuickWindow>
#include <QScreen>

#include "data/settings/SettingsManager.h"
#include "engine/ScreenSleep.h"
#include "ui/look/GameBackgroundManager.h"
#include "ui/look/Theme.h"
#include "ui/popups/Popups.h"

SettingsPopupGeneralTab::SettingsPopupGeneralTab(ViewModel *parent)
    : ISettingsPopupTab(parent, SettingsTab::General)
{
    // Sets the sliders' ranges before subscribing to `OnMove`. `SetRange` may change a slider's value, which
    // would then be saved as the player's choice.
    fpsLock.SetRange(10, 240, true);
    brightness.SetRange(0, 100, true);

    WhileActive(fpsLock.OnMove, [this](double value) { OnFpsSliderValueChanged(value); });
    WhileActive(brightness.OnMove, [this](double value) { OnBrightnessSliderValueChanged(value); });
    WhileActive(screenSleepPrevention.OnTurnedOn, [this] { OnScreenSleepPreventionToggledOn(); });
    WhileActive(screenSleepPrevention.OnTurnedOff, [this] { OnScreenSleepPreventionToggledOff(); });
    WhileActive(resetResolution.OnClick, [this] { OnResetResolutionButtonPressed(); });
    // The frame rate label is built from a localized text and a number, so it has to be built
    // again for the new language. `Setup` does this and also reloads the values.
    WhileActive(LocalizationManager::OnLanguageSet, [this] { Setup(); });
}

void SettingsPopupGeneralTab::Setup()
{
    screenSleepPrevention.SetOn(SettingsManager::IsScreenSleepPreventionEnabled());
    // Sets the label directly instead of relying on `OnMove`, so it is right even if the slider
    // already has this value.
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
    // Drops the fraction once, so that the label, the frame rate and the saved value agree. For
    // example, 59.9 becomes 59 in all three.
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

void SettingsPopupGeneralTab::OnResetResolutionButtonPressed()
{
    // With the phone layout the window is left alone and the player gets a message instead.
    if (Theme::Of(*resetResolution.View()).IsPhone())
        return Popups::ShowError("you_can_only_modify_this_setting_on_pc");
    auto &window = *resetResolution.View()->window();
    const QSize firstSize(1280, 720); // as in GameWindow.qml
    // Leaves the maximized or full-screen state first, because the new size is meant for a normal
    // window.
    window.showNormal();
    // Limits the size to what fits on the screen together with the window's frame. If 1366 × 728
    // is available and the frame takes 30 at the top, 1280 × 698 is used.
    window.resize(firstSize.boundedTo(window.screen()->availableSize().shrunkBy(window.frameMargins())));
}

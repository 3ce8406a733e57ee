/*
 * Declares the controls of the general tab together with the handlers for their changes. `Setup`
 * loads the saved values into the controls, and the handlers carry changes back to the settings.
 * `ShowFpsTarget` serves both directions.
 */
#pragma once

#include "screens/settings/ISettingsPopupTab.h"
#include "ui/text/LocalizationDropdown.h"
#include "ui/widgets/Slider.h"
#include "ui/widgets/Toggle.h"

/// The settings for language, frame rate and brightness on this device. Changes are applied immediately.
class SettingsPopupGeneralTab : public ISettingsPopupTab
{
    VIEW_MODEL(SettingsPopupGeneralTab)
    CONTROL(LocalizationDropdown, language)
    WIDGET(fpsLockText)
    CONTROL(Slider, fpsLock)
    CONTROL(Slider, brightness)
    CONTROL(Toggle, screenSleepPrevention)
    WIDGET(resetResolution)

public:
    explicit SettingsPopupGeneralTab(ViewModel *parent);

    void Setup() override;

    // Expects a value from 10 to 240, the range that the constructor gives the slider.
    void OnFpsSliderValueChanged(double value);
    void OnBrightnessSliderValueChanged(double value);
    void OnScreenSleepPreventionToggledOn();
    void OnScreenSleepPreventionToggledOff();
    void OnResetResolutionButtonPressed();

private:
    void ShowFpsTarget(int fps);
};

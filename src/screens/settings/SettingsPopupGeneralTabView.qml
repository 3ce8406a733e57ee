import QtQuick
import Game.settings
import Game.ui

SettingsPage {
    id: view
    required property SettingsPopupGeneralTab viewModel

    SettingsLine {
        text: qsTr("language")
        GDropDown { widget: view.viewModel.language; icon.name: "earth-africa-europe"; width: parent.width }
    }
    SettingsLine {
        name: view.viewModel.fpsLockText
        GSlider { widget: view.viewModel.fpsLock; label: view.viewModel.fpsLockText.text; width: parent.width }
    }
    SettingsLine {
        text: qsTr("background_brightness")
        GSlider { widget: view.viewModel.brightness; label: qsTr("background_brightness"); width: parent.width }
    }
    GToggle { widget: view.viewModel.screenSleepPrevention; text: qsTr("keep_the_screen_awake") }
    GButton { widget: view.viewModel.resetResolution; text: qsTr("reset_resolution") }
}

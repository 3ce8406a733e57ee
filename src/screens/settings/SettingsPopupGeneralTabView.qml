import QtQuick
import Game.settings
import Game.ui

SettingsPage {
    id: view
    required property SettingsPopupGeneralTab screen

    SettingsLine {
        text: qsTr("language")
        GDropDown { widget: view.screen.language; icon.name: "earth-africa-europe"; width: parent.width }
    }
    SettingsLine {
        name: view.screen.fpsLockText
        GSlider { widget: view.screen.fpsLock; label: view.screen.fpsLockText.text; width: parent.width }
    }
    SettingsLine {
        text: qsTr("background_brightness")
        GSlider { widget: view.screen.brightness; label: qsTr("background_brightness"); width: parent.width }
    }
    GToggle { widget: view.screen.screenSleepPrevention; text: qsTr("keep_the_screen_awake") }
}

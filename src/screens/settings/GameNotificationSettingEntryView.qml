import Game.settings
import Game.ui

GToggle {
    required property GameNotificationSettingEntry screen

    widget: screen.enabled
    text: screen.name.text
}

import Game.settings
import Game.ui

GToggle {
    required property GameNotificationSettingEntry viewModel

    widget: viewModel.enabled
    text: viewModel.name.text
}

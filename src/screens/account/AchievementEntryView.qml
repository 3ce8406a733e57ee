import QtQuick
import Game.account
import Game.ui

/// An achievement in the list. A click has no effect. The row can have the keyboard focus, so that the player can
/// scroll the list with the keyboard.
GRow {
    required property AchievementEntry viewModel

    showHovered: false
    widget: viewModel.achievement
    minHeight: 54
    note: viewModel.howEarned.text
    value: viewModel.date.text
    textColor: Theme.color(viewModel.achievement.color)
}

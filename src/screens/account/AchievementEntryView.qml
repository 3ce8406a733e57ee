import QtQuick
import Game.account
import Game.ui

/// An achievement in the list. A click has no effect, but the row can have the keyboard focus, so that the list
/// scrolls.
GRow {
    required property AchievementEntry screen

    widget: screen.achievement
    minHeight: 54
    note: screen.howEarned.text
    value: screen.date.text
    textColor: Theme.color(screen.achievement.color)
}

import QtQuick
import Game.account
import Game.ui

/// Nothing comes of a press, but the keyboard reaches it and so scrolls the list.
GRow {
    required property AchievementEntry screen

    widget: screen.achievement
    least: 54
    note: screen.howEarned.text
    value: screen.date.text
    tone: Theme.color(screen.achievement.color)
}

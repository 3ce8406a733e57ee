import QtQuick
import Game.raids
import Game.ui

GTile {
    required property RaidPrepActivity screen

    widget: screen.button
    picture: screen.button.icon
    note: screen.hint.text
    owned: screen.workers.visible ? screen.workers.text : ""
    running: screen.progress.visible
    progress: screen.progress
}

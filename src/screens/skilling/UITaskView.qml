import QtQuick
import Game.skilling
import Game.ui

GTile {
    required property UITask screen

    widget: screen.button
    picture: screen.icon.icon
    note: screen.info.text
    owned: screen.owned.text
    level: screen.levelRequirement.text
    lockReason: screen.lock.visible ? screen.lock.text : ""
    running: screen.progress.visible
    progress: screen.progress
    infoButton: screen.productInfo
}

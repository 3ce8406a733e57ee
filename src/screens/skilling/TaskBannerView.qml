import QtQuick
import Game.skilling
import Game.ui

GActivityBanner {
    id: view
    required property TaskBanner screen

    visible: screen.banner.visible
    widget: screen.banner
    running: screen.banner.value > 0
    picture: screen.task.icon
    material: "honey"
    title: screen.task.text
    note: screen.note.text
    textColor: screen.note.color ? Theme.color(screen.note.color) : running ? Theme.mutedOnActive : Theme.muted
    back { widget: screen.back; icon.name: "chevron-right"; text: qsTr("go_to_task") }
    leave.visible: false
}

import QtQuick
import Game.skilling
import Game.ui

GActivityBanner {
    id: view
    required property TaskBanner viewModel

    visible: viewModel.banner.visible
    widget: viewModel.banner
    running: viewModel.banner.value > 0
    picture: viewModel.task.icon
    iconPalette: "honey"
    title: viewModel.task.text
    note: viewModel.note.text
    noteColor: viewModel.note.color ? Theme.color(viewModel.note.color) : running ? Theme.mutedOnActive : Theme.muted
    back { widget: viewModel.openPage; icon.name: "chevron-right"; text: qsTr("go_to_task") }
    leave.visible: false
}

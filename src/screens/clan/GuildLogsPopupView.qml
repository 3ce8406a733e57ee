import QtQuick
import Game.clan
import Game.ui

GPopup {
    id: view
    required property GuildLogsPopup viewModel

    popup: viewModel
    frameWidth: 760
    title: viewModel.title

    Item {
        implicitHeight: Math.min(view.maxContentHeight, 500)

        GList {
            id: filters
            width: 200
            height: parent.height
            model: view.viewModel.filters
            Accessible.name: qsTr("members")
        }
        GList {
            x: filters.width + Theme.groupGap
            width: parent.width - x
            height: parent.height
            model: view.viewModel.lines
            Accessible.name: view.viewModel.title.text
        }
    }
}

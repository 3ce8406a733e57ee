import QtQuick
import QtQuick.Layouts
import Game.skilling
import Game.ui

ColumnLayout {
    id: view
    required property SkillingOfflineProgressPanel viewModel

    spacing: Theme.groupGap

    ColumnLayout {
        visible: skills.count > 0
        spacing: Theme.gap

        GRepeater {
            id: skills
            model: view.viewModel.skills
            RowLayer { Layout.fillWidth: true }
        }
    }
    RowLayout {
        visible: view.viewModel.receivedHeader.visible || view.viewModel.lostHeader.visible
        spacing: Theme.groupGap

        GItems { caption: qsTr("offline_items_received"); model: view.viewModel.received }
        GItems { caption: qsTr("offline_items_used"); model: view.viewModel.lost }
    }
}

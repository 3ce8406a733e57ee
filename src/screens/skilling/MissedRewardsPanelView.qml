import QtQuick
import QtQuick.Layouts
import Game.skilling
import Game.ui

ColumnLayout {
    id: view
    required property MissedRewardsPanel viewModel

    spacing: Theme.gap

    GText { widget: view.viewModel.title; textColor: Theme.success; font: Theme.bold; wrapMode: Text.Wrap; Layout.fillWidth: true }
    GText { widget: view.viewModel.experience; wrapMode: Text.Wrap; Layout.fillWidth: true }
    GItems { caption: qsTr("offline_items_received"); model: view.viewModel.items }
}

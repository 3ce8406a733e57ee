import QtQuick
import Game.chat
import Game.ui

Item {
    id: view
    required property ChannelSettingsEntry viewModel

    implicitHeight: 44

    GText { anchors.verticalCenter: parent.verticalCenter; width: parent.width * 0.4; widget: view.viewModel.name; font: Theme.label; shrinkToFit: true }
    GToggle { x: parent.width * 0.42; widget: view.viewModel.enabled; text: qsTr("channel_shown"); Accessible.name: view.viewModel.name.text + ", " + text }
    GToggle { x: parent.width * 0.68; widget: view.viewModel.notifications; text: qsTr("channel_marked"); Accessible.name: view.viewModel.name.text + ", " + text }
}

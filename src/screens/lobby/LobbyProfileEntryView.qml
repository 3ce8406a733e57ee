import QtQuick
import Game.ui
import Game.lobby

LobbyTile {
    id: view
    required property LobbyProfileEntry viewModel

    widget: viewModel.button
    implicitHeight: 60
    leftPadding: 14
    rightPadding: 8
    topPadding: showPressed ? 12 : 10

    Accessible.description: viewModel.lastLogin.text

    contentItem: Column {
        spacing: 5

        GText { width: parent.width; text: view.text; font: Theme.bold; textColor: view.enabled ? Theme.text : Theme.disabledText }
        GText { width: parent.width; widget: view.viewModel.lastLogin; font: Theme.note; textColor: view.enabled ? Theme.muted : Theme.disabledText }
    }
}

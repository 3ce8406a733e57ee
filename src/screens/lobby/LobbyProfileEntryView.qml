import QtQuick
import Game.ui
import Game.lobby

LobbyTile {
    id: view
    required property LobbyProfileEntry screen

    widget: screen.button
    implicitHeight: 60
    leftPadding: 14
    rightPadding: 8
    topPadding: showPressed ? 12 : 10

    Accessible.description: screen.lastLogin.text

    contentItem: Column {
        spacing: 5

        GText { width: parent.width; text: view.text; font: Theme.bold; tone: view.enabled ? Theme.text : Theme.off }
        GText { width: parent.width; widget: view.screen.lastLogin; font: Theme.note; tone: view.enabled ? Theme.muted : Theme.off }
    }
}

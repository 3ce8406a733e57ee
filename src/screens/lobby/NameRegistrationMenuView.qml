import QtQuick
import QtQuick.Layouts
import Game.ui
import Game.lobby

LobbyPanel {
    id: view
    required property NameRegistrationMenu screen

    menu: screen
    title: qsTr("choose_your_name")

    GField { widget: view.screen.username; label: qsTr("username"); focus: true; Layout.fillWidth: true }
    GButton { widget: view.screen.proceed; kind: "main"; text: qsTr("continue"); Layout.fillWidth: true; Layout.topMargin: 14 }
}

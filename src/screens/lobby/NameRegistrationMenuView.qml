import QtQuick
import QtQuick.Layouts
import Game.ui
import Game.lobby

LobbyPanel {
    id: view
    required property NameRegistrationMenu viewModel

    menu: viewModel
    title: qsTr("choose_your_name")

    GField { widget: view.viewModel.username; label: qsTr("username"); focus: true; Layout.fillWidth: true }
    GButton { widget: view.viewModel.proceed; kind: "main"; text: qsTr("continue"); Layout.fillWidth: true; Layout.topMargin: 14 }
}

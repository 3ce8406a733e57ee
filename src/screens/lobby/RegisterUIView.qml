import QtQuick
import QtQuick.Layouts
import Game.ui
import Game.lobby

LobbyPanel {
    id: view
    required property RegisterUI viewModel

    menu: viewModel
    title: qsTr("create_account")
    panelWidth: Theme.phone ? 600 : 416

    Keys.onEscapePressed: viewModel.back.click()

    component Field: GField {
        required property TabableInputFields group
        Layout.fillWidth: true
        Keys.onTabPressed: group.pressTab()
    }

    GridLayout {
        columns: Theme.phone ? 2 : 1
        columnSpacing: 12
        rowSpacing: 10

        Field { group: view.viewModel.fields; widget: view.viewModel.username; label: qsTr("username"); focus: true }
        Field {
            group: view.viewModel.fields
            widget: view.viewModel.email
            label: qsTr("email")
            inputMethodHints: Qt.ImhEmailCharactersOnly
        }
        Field {
            group: view.viewModel.fields
            widget: view.viewModel.password
            label: qsTr("password")
            placeholderText: view.viewModel.passwordHint.text
        }
        Field { group: view.viewModel.fields; widget: view.viewModel.confirmation; label: qsTr("password_again") }
    }
    GActions {
        back { widget: view.viewModel.back; text: qsTr("back") }
        action { widget: view.viewModel.create; text: qsTr("create_account") }
        Layout.fillWidth: true
        Layout.topMargin: 14
    }
}

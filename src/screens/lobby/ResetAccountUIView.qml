import QtQuick
import QtQuick.Layouts
import Game.ui
import Game.lobby

LobbyPanel {
    id: view
    required property ResetAccountUI viewModel

    menu: viewModel
    title: qsTr("forgot_password")

    Keys.onEscapePressed: viewModel.back.click()

    GText { text: qsTr("account_reset_info"); color: Theme.secondaryText; wrapMode: Text.Wrap; Layout.fillWidth: true }
    GField {
        widget: view.viewModel.email
        label: qsTr("email")
        focus: true
        inputMethodHints: Qt.ImhEmailCharactersOnly
        Layout.fillWidth: true
    }
    GActions {
        back { widget: view.viewModel.back; text: qsTr("back") }
        action { widget: view.viewModel.send; text: qsTr("send_reset_email") }
        Layout.fillWidth: true
        Layout.topMargin: 14
    }
}

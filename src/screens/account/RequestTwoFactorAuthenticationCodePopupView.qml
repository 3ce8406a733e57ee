import QtQuick
import QtQuick.Layouts
import Game.account
import Game.ui

GPopup {
    id: view
    required property RequestTwoFactorAuthenticationCodePopup viewModel

    popup: viewModel
    caption: qsTr("two_factor_authentication")
    frameWidth: 372
    firstFocus: code

    ColumnLayout {
        spacing: Theme.groupGap

        GText { text: qsTr("we_have_sent_a_code"); textColor: Theme.secondaryText; wrapMode: Text.Wrap; Layout.fillWidth: true }
        GField { id: code; widget: view.viewModel.code; label: qsTr("code_from_your_phone"); inputMethodHints: Qt.ImhDialableCharactersOnly; Layout.fillWidth: true }
        GButton { widget: view.viewModel.send; text: qsTr("sign_in"); kind: "main"; Layout.fillWidth: true }
    }
}

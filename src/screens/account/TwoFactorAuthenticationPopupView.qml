import QtQuick
import QtQuick.Layouts
import Game.account
import Game.ui

GPopup {
    id: view
    required property TwoFactorAuthenticationPopup viewModel

    popup: viewModel
    caption: qsTr("two_factor_authentication")
    firstFocus: phoneNumber

    readonly property bool codeWasSent: viewModel.code.interactable
    onCodeWasSentChanged: if (codeWasSent) code.focus = true

    ColumnLayout {
        spacing: Theme.groupGap

        RowLayout {
            visible: view.viewModel.registered.visible
            spacing: 12

            GIcon { name: "protection"; size: 50; iconPalette: "leaf" }
            GText { text: qsTr("your_phone_guards_the_account"); wrapMode: Text.Wrap; Layout.fillWidth: true }
        }
        ColumnLayout {
            visible: view.viewModel.notRegistered.visible
            spacing: Theme.groupGap

            GText { text: qsTr("why_two_factor_authentication"); textColor: Theme.secondaryText; wrapMode: Text.Wrap; Layout.fillWidth: true }
            Step { id: phoneNumber; field: view.viewModel.phoneNumber; button: view.viewModel.sendCode; label: qsTr("your_phone_number"); action: qsTr("send_me_a_code") }
            Step { id: code; field: view.viewModel.code; button: view.viewModel.enterCode; label: qsTr("code_from_your_phone"); action: qsTr("register_number") }
        }
    }

    component Step: FocusScope {
        id: step
        property TextField field
        property Widget button
        property string label
        property string action

        implicitHeight: line.implicitHeight
        Layout.fillWidth: true

        RowLayout {
            id: line
            width: parent.width
            spacing: 12

            GField { widget: step.field; label: step.label; focus: true; inputMethodHints: Qt.ImhDialableCharactersOnly; Layout.fillWidth: true }
            GButton { widget: step.button; text: step.action; Layout.preferredWidth: 180; Layout.alignment: Qt.AlignBottom }
        }
    }
}

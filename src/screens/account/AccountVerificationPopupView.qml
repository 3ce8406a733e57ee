import QtQuick
import QtQuick.Layouts
import Game.account
import Game.ui

GPopup {
    id: view
    required property AccountVerificationPopup viewModel

    component Field: GField {
        required property TabableInputFields group
        Layout.fillWidth: true
        Layout.preferredWidth: 1
        Keys.onTabPressed: group.pressTab()
    }

    popup: viewModel
    caption: qsTr("register")
    frameWidth: 760
    firstFocus: email

    ColumnLayout {
        spacing: 12

        RowLayout {
            spacing: 12

            GField { widget: view.viewModel.displayName; label: qsTr("username"); Layout.fillWidth: true }
            GButton { widget: view.viewModel.updateName; text: qsTr("change_name"); Layout.alignment: Qt.AlignBottom }
        }
        GText { text: qsTr("why_register"); textColor: Theme.secondaryText; wrapMode: Text.Wrap; Layout.fillWidth: true }
        GridLayout {
            columns: 2
            columnSpacing: 12
            rowSpacing: 10

            Field { id: email; group: view.viewModel.fields; widget: view.viewModel.email; label: qsTr("email"); inputMethodHints: Qt.ImhEmailCharactersOnly }
            Field { group: view.viewModel.fields; widget: view.viewModel.emailAgain; label: qsTr("email_again"); inputMethodHints: Qt.ImhEmailCharactersOnly }
            Field { group: view.viewModel.fields; widget: view.viewModel.password; label: qsTr("password") }
            Field { group: view.viewModel.fields; widget: view.viewModel.passwordAgain; label: qsTr("password_again") }
        }
        GButton { widget: view.viewModel.verify; text: qsTr("register"); kind: "main"; Layout.fillWidth: true }
    }
}

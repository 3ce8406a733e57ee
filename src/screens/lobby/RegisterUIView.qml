import QtQuick
import QtQuick.Layouts
import Game.ui
import Game.lobby

LobbyPanel {
    id: view
    required property RegisterUI screen

    menu: screen
    title: qsTr("create_account")
    panelWidth: Theme.phone ? 600 : 416

    Keys.onEscapePressed: screen.back.click()

    component Field: GField {
        required property TabableInputFields group
        Layout.fillWidth: true
        Keys.onTabPressed: group.pressTab()
    }

    GridLayout {
        columns: Theme.phone ? 2 : 1
        columnSpacing: 12
        rowSpacing: 10

        Field { group: view.screen.fields; widget: view.screen.username; label: qsTr("username"); focus: true }
        Field {
            group: view.screen.fields
            widget: view.screen.email
            label: qsTr("email")
            inputMethodHints: Qt.ImhEmailCharactersOnly
        }
        Field {
            group: view.screen.fields
            widget: view.screen.password
            label: qsTr("password")
            placeholderText: view.screen.passwordHint.text
        }
        Field { group: view.screen.fields; widget: view.screen.confirmation; label: qsTr("password_again") }
    }
    GActions {
        back { widget: view.screen.back; text: qsTr("back") }
        action { widget: view.screen.create; text: qsTr("create_account") }
        Layout.fillWidth: true
        Layout.topMargin: 14
    }
}

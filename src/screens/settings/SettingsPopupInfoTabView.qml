import QtQuick
import Game.settings
import Game.ui

SettingsPage {
    id: view
    required property SettingsPopupInfoTab screen

    GButton { widget: view.screen.agreement; text: qsTr("user_agreement") }
    Row {
        spacing: Theme.groupGap

        GButton { id: deletion; widget: view.screen.dataDeletion; text: qsTr("delete_my_data") }
        GText {
            anchors.verticalCenter: deletion.verticalCenter
            widget: view.screen.signInFirst
            text: qsTr("sign_in_to_delete_your_data")
            tone: Theme.muted
        }
    }
}

import QtQuick
import Game.settings
import Game.ui

SettingsPage {
    id: view
    required property SettingsPopupInfoTab screen

    GText { width: parent.width; widget: view.screen.community; text: qsTr("community"); font: Theme.bold; textColor: Theme.muted }
    Flow {
        width: parent.width
        spacing: Theme.gap

        GButton { widget: view.screen.discord; text: "Discord" }
        GButton { widget: view.screen.reddit; text: "Reddit" }
        GButton { widget: view.screen.twitter; text: "Twitter" }
        GButton { widget: view.screen.instagram; text: "Instagram" }
        GButton { widget: view.screen.facebook; text: "Facebook" }
    }
    GText { width: parent.width; topPadding: Theme.gap; text: qsTr("your_account"); font: Theme.bold; textColor: Theme.muted }
    Flow {
        width: parent.width
        spacing: Theme.gap

        GButton { widget: view.screen.agreement; text: qsTr("user_agreement") }
        GButton { id: deletion; widget: view.screen.dataDeletion; text: qsTr("delete_my_data") }
        GText {
            height: deletion.height
            verticalAlignment: Text.AlignVCenter
            widget: view.screen.signInFirst
            text: qsTr("sign_in_to_delete_your_data")
            textColor: Theme.muted
        }
    }
}

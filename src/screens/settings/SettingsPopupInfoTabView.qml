import QtQuick
import Game.settings
import Game.ui

SettingsPage {
    id: view
    required property SettingsPopupInfoTab viewModel

    GText { width: parent.width; widget: view.viewModel.community; text: qsTr("community"); font: Theme.bold; textColor: Theme.muted }
    Flow {
        width: parent.width
        spacing: Theme.gap

        GButton { widget: view.viewModel.discord; text: "Discord" }
        GButton { widget: view.viewModel.reddit; text: "Reddit" }
        GButton { widget: view.viewModel.twitter; text: "Twitter" }
        GButton { widget: view.viewModel.instagram; text: "Instagram" }
        GButton { widget: view.viewModel.facebook; text: "Facebook" }
    }
    GText { width: parent.width; topPadding: Theme.gap; text: qsTr("your_account"); font: Theme.bold; textColor: Theme.muted }
    Flow {
        width: parent.width
        spacing: Theme.gap

        GButton { widget: view.viewModel.agreement; text: qsTr("user_agreement") }
        GButton { id: deletion; widget: view.viewModel.dataDeletion; text: qsTr("delete_my_data") }
        GText {
            height: deletion.height
            verticalAlignment: Text.AlignVCenter
            widget: view.viewModel.signInFirst
            text: qsTr("sign_in_to_delete_your_data")
            textColor: Theme.muted
        }
    }
}

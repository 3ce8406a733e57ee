import QtQuick
import QtQuick.Layouts
import Game.account
import Game.ui

GPopup {
    id: view
    required property EULAPopup screen

    popup: screen
    caption: qsTr("user_agreement")

    ColumnLayout {
        spacing: Theme.groupGap

        GText { markup: qsTr("user_agreement_text"); textColor: Theme.secondaryText; wrapMode: Text.Wrap; Layout.fillWidth: true }
        GActions {
            back { widget: view.screen.reject; text: qsTr("reject_and_quit") }
            action { widget: view.screen.accept; text: qsTr("accept") }
            Layout.fillWidth: true
        }
    }
}

import QtQuick
import QtQuick.Layouts
import Game.account
import Game.ui

GPopup {
    id: view
    required property DataDeletionRequestPopup screen

    popup: screen
    caption: qsTr("delete_my_data")
    firstFocus: reason

    ColumnLayout {
        spacing: Theme.groupGap

        GText { text: qsTr("what_deletion_means"); textColor: Theme.secondaryText; wrapMode: Text.Wrap; Layout.fillWidth: true }
        GField { id: reason; widget: view.screen.reason; label: qsTr("why_do_you_leave"); Layout.fillWidth: true }
        GButton {
            widget: view.screen.sendRequest
            text: qsTr("request_deletion")
            kind: "danger"
            Layout.fillWidth: true
        }
    }
}

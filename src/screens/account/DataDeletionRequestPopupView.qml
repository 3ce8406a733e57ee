import QtQuick
import QtQuick.Layouts
import Game.account
import Game.ui

GPopup {
    id: view
    required property DataDeletionRequestPopup viewModel

    popup: viewModel
    caption: qsTr("delete_my_data")
    firstFocus: reason

    ColumnLayout {
        spacing: Theme.groupGap

        GText { text: qsTr("what_deletion_means"); textColor: Theme.secondaryText; wrapMode: Text.Wrap; Layout.fillWidth: true }
        GField { id: reason; widget: view.viewModel.reason; label: qsTr("why_do_you_leave"); Layout.fillWidth: true }
        GButton {
            widget: view.viewModel.sendRequest
            text: qsTr("request_deletion")
            kind: "danger"
            Layout.fillWidth: true
        }
    }
}

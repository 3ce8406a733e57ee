import QtQuick
import QtQuick.Layouts
import Game.account
import Game.ui

GPopup {
    id: view
    required property EULAPopup viewModel

    popup: viewModel
    caption: qsTr("user_agreement")

    ColumnLayout {
        spacing: Theme.groupGap

        GText { markup: qsTr("user_agreement_text"); textColor: Theme.secondaryText; wrapMode: Text.Wrap; Layout.fillWidth: true }
        GActions {
            back { widget: view.viewModel.reject; text: qsTr("reject_and_quit") }
            action { widget: view.viewModel.accept; text: qsTr("accept") }
            Layout.fillWidth: true
        }
    }
}

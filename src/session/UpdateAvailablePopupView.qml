import QtQuick
import QtQuick.Layouts
import Game.ui
import Game.session

GPopup {
    id: view
    required property UpdateAvailablePopup viewModel

    popup: viewModel
    caption: qsTr("update_available_title")
    frameWidth: 520
    firstFocus: buttons.action

    ColumnLayout {
        spacing: Theme.gap

        GText { text: qsTr("update_available_info"); wrapMode: Text.Wrap; Layout.fillWidth: true }
        GText { text: qsTr("update_available_store_delay"); color: Theme.muted; wrapMode: Text.Wrap; Layout.fillWidth: true }
        GActions {
            id: buttons
            back { text: qsTr("update_available_quit"); onClicked: view.viewModel.close.click() }
            action { widget: view.viewModel.update; text: qsTr("update_available_update") }
            Layout.fillWidth: true
            Layout.topMargin: Theme.groupGap
        }
    }
}

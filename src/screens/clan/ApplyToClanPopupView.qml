import QtQuick
import QtQuick.Layouts
import Game.clan
import Game.ui

GPopup {
    id: view
    required property ApplyToClanPopup viewModel

    popup: viewModel
    title: viewModel.title
    firstFocus: message

    ColumnLayout {
        spacing: Theme.groupGap

        GField { id: message; widget: view.viewModel.message; label: qsTr("application_message"); Layout.fillWidth: true }
        GButton { widget: view.viewModel.apply; kind: "main"; text: qsTr("apply"); Layout.fillWidth: true }
    }
}

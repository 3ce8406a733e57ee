import QtQuick
import QtQuick.Layouts
import Game.ui
import Game.skilling

GPopup {
    id: view
    required property LoginPopup viewModel

    popup: viewModel
    title: viewModel.welcome
    firstFocus: play
    footer: GButton { id: play; text: qsTr("welcome_play"); kind: "main"; onClicked: view.viewModel.close.click() }

    ColumnLayout {
        spacing: Theme.groupGap

        GText { widget: view.viewModel.description; wrapMode: Text.Wrap; Layout.fillWidth: true }
        GCostLine { widget: view.viewModel.ended; visible: widget.visible; textColor: Theme.danger; font: Theme.bold; Layout.fillWidth: true }
        ViewLayer { viewModel: view.viewModel.skillingProgress; Layout.fillWidth: true }
        ViewLayer { viewModel: view.viewModel.pet; Layout.fillWidth: true }
        GText { widget: view.viewModel.loginDuration; font: Theme.note; textColor: Theme.muted; Layout.alignment: Qt.AlignHCenter }
    }
}

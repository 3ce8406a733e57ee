import QtQuick
import QtQuick.Layouts
import Game.ui

GPopup {
    id: view
    required property GenericPopup viewModel

    popup: viewModel
    title: viewModel.kind
    icon: viewModel.kind.icon
    accentColor: Theme.color(viewModel.kind.color)
    frameWidth: viewModel.message.text.length > 200 ? 520 : 372
    firstFocus: ok

    ColumnLayout {
        spacing: 24

        GText { widget: view.viewModel.message; wrapMode: Text.Wrap; Layout.fillWidth: true }
        GButton { id: ok; text: qsTr("ok"); Layout.fillWidth: true; onClicked: view.viewModel.close.click() }
    }
}

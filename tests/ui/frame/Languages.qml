import QtQuick
import QtQuick.Layouts
import Game.ui

GPopup {
    id: view
    required property var viewModel

    popup: viewModel
    caption: qsTr("sample_language")
    frameWidth: 760

    RowLayout {
        spacing: 24

        GDropDown { widget: view.viewModel.dropdown; icon.name: "earth-africa-europe"; Layout.preferredWidth: 240; Layout.alignment: Qt.AlignTop }
        ViewLayer { viewModel: view.viewModel.panel; Layout.fillWidth: true }
    }
}

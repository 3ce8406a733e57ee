import QtQuick
import QtQuick.Layouts
import Game.combat
import Game.ui

GPopup {
    id: view
    required property BossDefeatedPopup viewModel

    popup: viewModel
    title: viewModel.title
    frameWidth: 372
    firstFocus: close

    ColumnLayout {
        spacing: Theme.gap

        GText { widget: view.viewModel.description; wrapMode: Text.Wrap; horizontalAlignment: Text.AlignHCenter; Layout.fillWidth: true }
        GIcon { widget: view.viewModel.item; size: 110; Layout.alignment: Qt.AlignHCenter; Layout.topMargin: Theme.gap }
        GText { widget: view.viewModel.itemName; font: Theme.largeBold; horizontalAlignment: Text.AlignHCenter; shrinkToFit: true; Layout.fillWidth: true }
        GText { widget: view.viewModel.amount; textColor: Theme.muted; Layout.alignment: Qt.AlignHCenter }
        GButton { id: close; text: qsTr("close"); kind: "main"; Layout.fillWidth: true; Layout.topMargin: Theme.gap; onClicked: view.viewModel.close.click() }
    }
}

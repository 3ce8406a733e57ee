pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Layouts
import Game.pets
import Game.ui

ColumnLayout {
    id: view
    required property PetOfflineProgressPanel viewModel

    spacing: 12

    Rectangle { color: Theme.disabledLine; Layout.fillWidth: true; Layout.preferredHeight: 1 }
    RowLayout {
        spacing: 12

        GIcon { widget: view.viewModel.pet; size: 40 }
        GText { widget: view.viewModel.pet; font: Theme.bold; wrapMode: Text.Wrap; Layout.fillWidth: true }
        GIcon { widget: view.viewModel.experience; size: 28; iconPalette: "honey" }
        GText { widget: view.viewModel.experience; font: Theme.bold; textColor: Theme.info }
    }
    RowLayout {
        spacing: Theme.groupGap

        GItems { caption: qsTr("offline_items_received"); model: view.viewModel.received }
        GItems { caption: qsTr("offline_items_used"); model: view.viewModel.lost }
    }
}

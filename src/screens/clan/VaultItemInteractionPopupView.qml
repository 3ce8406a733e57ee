import QtQuick
import Game.clan
import Game.ui

GPopup {
    id: view
    required property VaultItemInteractionPopup viewModel

    popup: viewModel
    title: viewModel.nameText
    firstFocus: withdraw

    Column {
        id: content
        spacing: Theme.groupGap

        Row {
            spacing: Theme.groupGap

            GSlot { id: picture; widget: view.viewModel.picture; width: 72; height: 72; Accessible.name: Theme.plainText(view.viewModel.nameText.text) }
            GText { anchors.verticalCenter: picture.verticalCenter; widget: view.viewModel.storedAmount; textColor: Theme.secondaryText }
        }
        GAmountPicker { width: content.width; widget: view.viewModel.amount }
        GButton { id: withdraw; width: content.width; widget: view.viewModel.withdraw; text: qsTr("withdraw"); kind: "main" }
    }
}

import QtQuick
import Game.clan
import Game.ui

GPopup {
    id: view
    required property QuestItemInteractionPopup viewModel

    popup: viewModel
    title: viewModel.nameText
    firstFocus: contribute

    Column {
        id: content
        spacing: Theme.groupGap

        Row {
            spacing: Theme.groupGap

            GSlot { id: picture; widget: view.viewModel.picture; width: 72; height: 72; Accessible.name: Theme.plainText(view.viewModel.nameText.text) }
            GText { anchors.verticalCenter: picture.verticalCenter; widget: view.viewModel.missingAmount; textColor: Theme.secondaryText }
        }
        GAmountPicker { width: content.width; widget: view.viewModel.amount }
        GButton { id: contribute; width: content.width; widget: view.viewModel.contribute; text: qsTr("hand_in"); kind: "main" }
    }
}

import QtQuick
import Game.clan
import Game.ui

GPopup {
    id: view
    required property QuestItemInteractionPopup screen

    popup: screen
    title: screen.nameText
    firstFocus: contribute

    Column {
        id: content
        spacing: Theme.groupGap

        Row {
            spacing: Theme.groupGap

            GSlot { id: picture; widget: view.screen.picture; width: 72; height: 72; Accessible.name: Theme.plainText(view.screen.nameText.text) }
            GText { anchors.verticalCenter: picture.verticalCenter; widget: view.screen.missingAmount; textColor: Theme.secondaryText }
        }
        GAmountPicker { width: content.width; widget: view.screen.amount }
        GButton { id: contribute; width: content.width; widget: view.screen.contribute; text: qsTr("hand_in"); kind: "main" }
    }
}

import QtQuick
import Game.clan
import Game.ui

GPopup {
    id: view
    required property VaultItemInteractionPopup screen

    popup: screen
    title: screen.nameText
    firstFocus: withdraw

    Column {
        id: content
        spacing: Theme.groupGap

        Row {
            spacing: Theme.groupGap

            GSlot { id: picture; widget: view.screen.picture; width: 72; height: 72; Accessible.name: Theme.plainText(view.screen.nameText.text) }
            GText { anchors.verticalCenter: picture.verticalCenter; widget: view.screen.storedAmount; textColor: Theme.secondaryText }
        }
        GAmountPicker { width: content.width; widget: view.screen.amount }
        GButton { id: withdraw; width: content.width; widget: view.screen.withdraw; text: qsTr("withdraw"); kind: "main" }
    }
}

import QtQuick
import Game.items
import Game.ui

GPopup {
    id: view
    required property CosmeticItemCreationPopup screen

    popup: screen
    frameWidth: 372
    caption: qsTr("change_look")

    Column {
        id: content
        spacing: Theme.groupGap

        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: 12

            PresentedItem { widget: view.screen.sourceImage }
            GIcon { anchors.verticalCenter: parent.verticalCenter; name: "chevron-right"; size: 24; color: Theme.muted }
            PresentedItem { widget: view.screen.variantImage }
        }
        GText {
            width: content.width
            widget: view.screen.description
            horizontalAlignment: Text.AlignHCenter
            wrapMode: Text.Wrap
        }
        GButton {
            width: content.width
            widget: view.screen.proceed
            kind: "main"
            text: qsTr("continue")
        }
    }
}

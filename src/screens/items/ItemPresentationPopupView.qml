import QtQuick
import Game.items
import Game.ui

GPopup {
    id: view
    required property ItemPresentationPopup screen

    popup: screen
    frameWidth: 372
    title: screen.title

    Column {
        id: content
        spacing: Theme.groupGap

        PresentedItem { anchors.horizontalCenter: parent.horizontalCenter; widget: view.screen.image }
        GText {
            width: content.width
            widget: view.screen.description
            horizontalAlignment: Text.AlignHCenter
            wrapMode: Text.Wrap
        }
    }
}

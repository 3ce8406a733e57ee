import QtQuick
import Game.items
import Game.ui

Item {
    id: view
    required property ItemImagePopup screen

    Component.onCompleted: screen.content.setView(picture)

    Item {
        id: picture
        x: view.screen.position.x + view.screen.position.width / 2
        y: view.screen.position.y + view.screen.position.height / 2

        GIcon { id: icon; x: -width / 2; y: -height / 2; widget: view.screen.itemImage; size: 52 }
        GText {
            anchors { horizontalCenter: icon.horizontalCenter; top: icon.bottom }
            widget: view.screen.text
            font: Theme.amount
            style: Text.Outline
            styleColor: Theme.darkest
        }
    }
}

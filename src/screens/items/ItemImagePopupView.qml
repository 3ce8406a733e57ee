import QtQuick
import Game.items
import Game.ui

Item {
    id: view
    required property ItemImagePopup viewModel

    Component.onCompleted: viewModel.content.setView(picture)

    Item {
        id: picture
        x: view.viewModel.targetArea.x + view.viewModel.targetArea.width / 2
        y: view.viewModel.targetArea.y + view.viewModel.targetArea.height / 2

        GIcon { id: icon; x: -width / 2; y: -height / 2; widget: view.viewModel.itemImage; size: 52 }
        GText {
            anchors { horizontalCenter: icon.horizontalCenter; top: icon.bottom }
            widget: view.viewModel.text
            font: Theme.amount
            style: Text.Outline
            styleColor: Theme.darkest
        }
    }
}
